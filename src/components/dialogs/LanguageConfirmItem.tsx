import {StyleSheet, View} from 'react-native';
import {LinkText} from '@/components/atoms/LinkText';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

/** A language's own name in a box. */
export function LanguageConfirmItem({value}: {value: string}) {
  return (
    <View style={styles.box}>
      <LinkText isNotTranslated style={styles.name}>
        {value}
      </LinkText>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    borderWidth: 1,
    borderColor: colors.athens_grey,
    borderRadius: 8,
    paddingHorizontal: 16,
    paddingVertical: 16,
  },
  name: typography.body_large.DarkSemiBold,
});

import {type StyleProp, StyleSheet, type TextStyle, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import type {Drawing} from '@/components/icons/Drawing';
import {exists} from '@/i18n/i18n';
import {typography} from '@/theme/typography';

interface InfoProps {
  icon?: Drawing;
  /** A catalogue key or a text. */
  title: string;
  titleValue?: string;
  /** False: the value is a catalogue key. */
  isNotTranslated?: boolean;
  titleStyle?: StyleProp<TextStyle>;
  titleValueStyle?: StyleProp<TextStyle>;
  testID?: string;
  testIDIcon?: string;
}

/** A row of the account page, with personal data. */
export const Info = ({
  icon: Icon,
  title,
  titleValue = '',
  isNotTranslated = true,
  titleStyle,
  titleValueStyle,
  testID,
  testIDIcon,
}: InfoProps) => (
  <View style={styles.row}>
    {Icon && <SvgView svg={<Icon height={20} width={20} />} testID={testIDIcon} />}
    <Text isNotTranslated={!exists(title)} isPII style={[styles.title, titleStyle]} testID={testID}>
      {title}
    </Text>
    {titleValue !== '' && (
      <Text
        isNotTranslated={isNotTranslated}
        isPII
        style={[styles.value, titleValueStyle]}
        testID={testID}
      >
        {titleValue}
      </Text>
    )}
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 36, paddingVertical: 6},
  title: {...typography.body_medium.DarkGreyMedium, flex: 1},
  // A long value, as the name of a plan, leaves room for the title.
  value: {...typography.body_medium.DarkMedium, maxWidth: '60%', textAlign: 'right'},
});

import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {SVG} from '@/components/icons/SVG';
import {typography} from '@/theme/typography';

/** In place of a page that can't be reached. */
export const NoInternetCard = () => (
  <View style={styles.card}>
    <SvgView svg={<SVG.IconNoInternet height={200} width={200} />} />
    <Text style={typography.body_large.DarkSemiBold}>no_internet</Text>
  </View>
);

const styles = StyleSheet.create({
  card: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    // The alert about the lost connection rises from below.
    paddingBottom: '45%',
  },
});

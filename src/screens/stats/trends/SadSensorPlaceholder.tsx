import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {SVG} from '@/components/icons/SVG';
import {typography} from '@/theme/typography';

/** In place of a chart without data. */
export const SadSensorPlaceholder = () => (
  <View style={styles.box}>
    <SVG.IconSadSensor height={96} />
    <Text style={styles.title}>do_not_have_any_data</Text>
    <Text style={styles.text}>start_to_improve</Text>
  </View>
);

const styles = StyleSheet.create({
  box: {alignItems: 'center', gap: 4, paddingVertical: 16},
  title: {...typography.body_large.DarkSemiBold, marginTop: 12, textAlign: 'center'},
  text: {...typography.body_medium.DarkGreyMedium, textAlign: 'center'},
});

import {StyleSheet, View} from 'react-native';
import {Ghost, GhostLine} from '@/components/common/Ghost';
import {colors} from '@/theme/colors';

/** Stands for an assessment that is still being loaded. */
export const GhostCard = () => (
  <Ghost style={styles.row}>
    <GhostLine height={24} style={styles.shape} width={24} />
    <View style={styles.texts}>
      <GhostLine style={styles.shape} width={92} />
      <GhostLine height={8} style={styles.shape} width={180} />
    </View>
    <GhostLine style={styles.shape} width={12} />
  </Ghost>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 16, padding: 16, borderRadius: 16},
  texts: {flex: 1, gap: 8, paddingVertical: 6},
  shape: {backgroundColor: colors.inactive_opaque},
});

import {StyleSheet, View} from 'react-native';
import {Ghost, GhostLine} from '@/components/common/Ghost';

/** The header as long as no plan is known. */
export const GhostHeader = () => (
  <Ghost style={styles.header}>
    <View style={styles.row}>
      <GhostLine width="45%" />
      <GhostLine width="20%" />
    </View>
    <GhostLine height={8} width="100%" />
  </Ghost>
);

const styles = StyleSheet.create({
  header: {gap: 14, paddingTop: 18, paddingBottom: 12, marginHorizontal: 24},
  row: {flexDirection: 'row', justifyContent: 'space-between'},
});

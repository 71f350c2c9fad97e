/*
 * Lays out placeholder lines in two cards, to hold the place of content that is still loading. It
 * takes no props and keeps no state. Widths in percent follow the card, while the large block
 * takes its height from `calcHeight`.
 */
import {StyleSheet, View} from 'react-native';
import {Card} from '@/components/common/Card';
import {Ghost, GhostLine} from '@/components/common/Ghost';
import {calcHeight} from '@/utils/sizeUtils';

/** Stands for a playlist's card and the one below it. */
export const HomeLoader = () => (
  <Ghost style={styles.cards}>
    <Card cardStyle={styles.playlist}>
      <GhostLine width="35%" />
      <GhostLine height={18} width="80%" />
      <GhostLine height={18} width="55%" />
      <GhostLine height={calcHeight(200)} style={styles.picture} width="100%" />
      <View style={styles.footer}>
        <GhostLine height={32} width={56} />
        <GhostLine height={32} width={56} />
        <GhostLine height={20} style={styles.button} width={96} />
      </View>
    </Card>
    <Card cardStyle={styles.posture}>
      <GhostLine height={96} width="28%" />
      <View style={styles.texts}>
        <GhostLine width="45%" />
        <GhostLine width="90%" />
        <GhostLine width="70%" />
        <GhostLine height={20} style={styles.button} width={20} />
      </View>
    </Card>
  </Ghost>
);

/**
 * `marginLeft: 'auto'` pushes a line to the right end, both in the footer's row and in the column
 * of texts. `flex: 1` gives that column the width which the 28% line beside it leaves over.
 */
const styles = StyleSheet.create({
  cards: {gap: 16, paddingVertical: 4},
  playlist: {alignItems: 'center', gap: 10, paddingTop: 20},
  picture: {marginTop: 6, borderRadius: 0},
  footer: {flexDirection: 'row', alignItems: 'center', gap: 16, padding: 16, paddingTop: 6},
  button: {marginLeft: 'auto'},
  posture: {flexDirection: 'row', gap: 16, padding: 16},
  texts: {flex: 1, gap: 10},
});

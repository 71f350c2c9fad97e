import {StyleSheet} from 'react-native';
import {LiveRegion} from '@/components/common/LiveRegion';
import {Text} from '@/components/common/Text';
import {automationIDs} from '@/constants/automationIDs';
import type {TextKey} from '@/i18n/i18n';
import {typography} from '@/theme/typography';
import {ZuzState} from './zuzState';

const TITLES: Partial<Record<ZuzState, TextKey>> = {
  [ZuzState.SEARCHING_SENSOR]: 'searching',
  [ZuzState.CALIBRATE_SENSOR]: 'calibrate_your_sensor',
  [ZuzState.GOAL_ACHIEVED]: 'goal_complete',
  [ZuzState.DISCONNECTED]: 'disconnected',
  [ZuzState.CHARGING]: 'charging_sensor',
  [ZuzState.CALIBRATING]: 'calibrating',
};

export const ZuzTitle = ({zuzState}: {zuzState: ZuzState | undefined}) => (
  <LiveRegion>
    <Text style={styles.title} testID={automationIDs.zuzCardTitle}>
      {(zuzState && TITLES[zuzState]) ?? 'empty'}
    </Text>
  </LiveRegion>
);

const styles = StyleSheet.create({
  // Keeps its place without a text, so that nothing below it jumps.
  title: {...typography.subtitle.DarkSemiBold, minHeight: 28, textAlign: 'center'},
});

import {autorun} from 'mobx';
import {observer} from 'mobx-react-lite';
import {useEffect, useState, useSyncExternalStore} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {ActiveIndicator} from '@/components/common/ActiveIndicator';
import {Card} from '@/components/common/Card';
import {SHADOW_STYLE} from '@/components/common/shadowStyle';
import {Text} from '@/components/common/Text';
import {automationIDs} from '@/constants/automationIDs';
import type {PostureGoalTraining} from '@/database/UserConfigs';
import {PostureStatus} from '@/device/sensorCodes';
import type {TavoDevice} from '@/device/TavoDevice';
import type {TavoDeviceSession} from '@/device/TavoDeviceSession';
import type {TextKey} from '@/i18n/i18n';
import {typography} from '@/theme/typography';
import {calcHeight} from '@/utils/sizeUtils';
import {CalibrationProgress} from '../controls/CalibrationProgress';
import {PostureController} from '../controls/PostureController';
import {DisconnectedView} from './DisconnectedView';
import {SyncingDisplay} from './SyncingDisplay';
import {UptimeProgress} from './UptimeProgress';
import type {ZuzStateData} from './useZuzState';
import {ZuzTitle} from './ZuzTitle';
import {ZuzView} from './ZuzView';
import {CALIBRATION_STATES, isActive, ZuzState} from './zuzState';

interface ZuzCardProps {
  postureGoalData: PostureGoalTraining;
  zuzStateData: ZuzStateData;
  /** Explains the time upright. */
  toggleUptimeDialog: () => void;
  /** Lets the user choose when the sensor vibrates. */
  onDelayDialogPressed: () => void;
  connectSensor: () => void;
  /** Of the connected sensor. */
  session: TavoDeviceSession | undefined;
  device: TavoDevice | undefined;
  style?: StyleProp<ViewStyle>;
}

/** How the user sits right now, how far today's goal is, and the sensor's controls. */
export const ZuzCard = observer(function ZuzCard({
  postureGoalData,
  zuzStateData,
  toggleUptimeDialog,
  onDelayDialogPressed,
  connectSensor,
  session,
  device,
  style,
}: ZuzCardProps) {
  const {zuzState, calibrateDevice} = zuzStateData;
  const isSyncingShown = useSyncingDisplay(device);
  const isBending = session?.postureStatus === PostureStatus.BEND;
  return (
    <Card cardStyle={[styles.card, style]} shadowStyle={SHADOW_STYLE.SHADOW_REGULAR}>
      <View style={styles.top}>
        <UptimeProgress
          isSyncing={isSyncingShown}
          onPress={toggleUptimeDialog}
          postureGoalData={postureGoalData}
          zuzStateData={zuzStateData}
        />
        {isActive(zuzState) && <ActiveIndicator />}
      </View>
      <ZuzTitle zuzState={zuzState} />
      <ZuzView postureGoalData={postureGoalData} session={session} zuzState={zuzState} />
      <Text style={styles.hint} testID={automationIDs.zuzCardBottomText}>
        {getHint({zuzState, isSyncing: isSyncingShown, isBending})}
      </Text>
      <View style={[styles.bottom, zuzState === ZuzState.DISCONNECTED && styles.inPlaceOfHint]}>
        {zuzState === ZuzState.DISCONNECTED ? (
          <DisconnectedView onConnectSensor={connectSensor} />
        ) : zuzState && CALIBRATION_STATES.includes(zuzState) ? (
          <CalibrationProgress zuzState={zuzState} />
        ) : (
          <PostureController
            calibrateDevice={calibrateDevice}
            onDelayPress={onDelayDialogPressed}
            zuzState={zuzState}
          />
        )}
      </View>
    </Card>
  );
});

const HINTS: Partial<Record<ZuzState, TextKey>> = {
  [ZuzState.SEARCHING_SENSOR]: 'make_sure_bluetooth',
  [ZuzState.CALIBRATE_SENSOR]: 'make_sure_upright',
  [ZuzState.GOAL_ACHIEVED]: 'you_get_new_daily_goal_tomorrow',
};

function getHint({
  zuzState,
  isSyncing,
  isBending,
}: {
  zuzState: ZuzState | undefined;
  isSyncing: boolean;
  isBending: boolean;
}): TextKey {
  if (zuzState === ZuzState.DISCONNECTED) {
    return 'empty';
  }
  if (isSyncing) {
    return 'syncing_data';
  }
  return (zuzState && HINTS[zuzState]) ?? (isBending ? 'you_might_be_bending_over' : 'empty');
}

function useSyncingDisplay(device: TavoDevice | undefined): boolean {
  const [display] = useState(() => new SyncingDisplay());
  // Changes with each packet of a download: drawn anew for each, the page would freeze.
  useEffect(() => autorun(() => display.follow(device?.data.isSyncing)), [display, device]);
  useEffect(() => () => display.stop(), [display]);
  return useSyncExternalStore(
    display.subscribe,
    () => display.isShown,
    () => display.isShown,
  );
}

const HINT_HEIGHT = 32;
const BOTTOM_HEIGHT = 104;

const styles = StyleSheet.create({
  card: {paddingTop: calcHeight(16)},
  top: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 32,
    marginBottom: 4,
    paddingHorizontal: 16,
  },
  // Two lines, as one of the hints needs in Spanish.
  hint: {
    ...typography.body_small.GreyMedium,
    minHeight: HINT_HEIGHT,
    marginTop: calcHeight(12),
    paddingHorizontal: 16,
    textAlign: 'center',
  },
  bottom: {flexGrow: 1, minHeight: BOTTOM_HEIGHT},
  // All states are equally high.
  inPlaceOfHint: {marginTop: -HINT_HEIGHT, minHeight: BOTTOM_HEIGHT + HINT_HEIGHT},
});

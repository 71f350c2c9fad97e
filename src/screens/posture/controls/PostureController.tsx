/*
 * Draws the strip with the sensor's calibration, vibration and delay controls, and decides which
 * of them can be used. The current device comes from useTavo, while the calibration state and the
 * two press handlers come in as props. A tap on the vibration switch sends the opposite mode to
 * the device and reports it to analytics. Nothing is kept locally: as an observer, the component
 * draws again when the device's observable settings change.
 */
import {observer} from 'mobx-react-lite';
import {StyleSheet, View} from 'react-native';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {VibrationMode} from '@/device/sensorCodes';
import {useTavo} from '@/hooks/useTavo';
import {Analytics} from '@/services/analytics/Analytics';
import {colors} from '@/theme/colors';
import {unawaited} from '@/utils/unawaited';
import {ZuzState} from '../figure/zuzState';
import {CalibrationControl} from './CalibrationControl';
import {DelayClockController} from './DelayClockController';
import {VibrationSwitch} from './VibrationSwitch';

interface PostureControllerProps {
  zuzState: ZuzState | undefined;
  calibrateDevice: () => void;
  onDelayPress: () => void;
}

/**
 * The element type includes undefined so that includes() accepts a zuzState that is not known yet;
 * the answer is then false and the controls stay disabled.
 */
const CONTROLS_LIVE: readonly (ZuzState | undefined)[] = [
  ZuzState.CALIBRATED,
  ZuzState.GOAL_ACHIEVED,
];

/** The sensor's controls, side by side: calibration, vibration, and its delay. */
export const PostureController = observer(function PostureController({
  zuzState,
  calibrateDevice,
  onDelayPress,
}: PostureControllerProps) {
  const {currentDevice} = useTavo();
  // Without a device the comparison is with undefined, so this is false, and the delay control is
  // disabled along with it.
  const vibrates = currentDevice?.settings.vibrationMode === VibrationMode.ON;
  const isLive = CONTROLS_LIVE.includes(zuzState);

  // The switch turns when the sensor has confirmed it.
  const toggleVibration = () => {
    // The opposite of what the device's settings hold now: with ON stored, a tap sends OFF and
    // reports 'off'.
    const mode = vibrates ? VibrationMode.OFF : VibrationMode.ON;
    unawaited('Switching the vibration', currentDevice?.settings.setVibration(mode));
    void Analytics.sendEvent(AnalyticEvents.posture_vibration_set, {
      [AnalyticProperties.screenName]: AnalyticScreens.Posture,
      [AnalyticProperties.state]: vibrates ? 'off' : 'on',
    });
  };

  return (
    <View style={styles.strip}>
      <CalibrationControl onPress={calibrateDevice} zuzState={zuzState} />
      <View style={styles.line} />
      <VibrationSwitch isDisabled={!isLive} onToggle={toggleVibration} toggleState={vibrates} />
      <View style={styles.line} />
      <DelayClockController
        isDisabled={!isLive || !vibrates}
        onDelayPress={onDelayPress}
        tavoDevice={currentDevice}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    marginTop: 'auto',
    borderTopWidth: 1,
    borderTopColor: colors.grey_shade2,
  },
  line: {width: 1, marginVertical: 16, backgroundColor: colors.grey_shade2},
});

import {StyleSheet} from 'react-native';
import {zuzAnimations} from '@/assets/animations/zuzAnimations';
import {AnimationSequenceLoop, AnimationSingle} from '@/components/media/animations';
import {IS_ORVELLO} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {ZuzAnimationMarker, ZuzState} from './zuzState';

/** For the states that have a picture of their own. */
const ANIMATIONS: Partial<Record<ZuzState, [keyof typeof zuzAnimations, testID: string]>> = {
  [ZuzState.CALIBRATING]: ['ZuzCalibratingAnimation', automationIDs.zuzCalibratingAnimation],
  [ZuzState.CALIBRATION_FAIL]: ['ZuzCalibratingAnimation', automationIDs.zuzCalibratingAnimation],
  [ZuzState.CALIBRATION_SUCCESS]: [
    'ZuzCalibrationSuccessAnimation',
    automationIDs.zuzCalibrationSuccessAnimation,
  ],
  [ZuzState.CALIBRATE_SENSOR]: [
    'ZuzCalibrateSensorAnimation',
    automationIDs.zuzCalibrateSensorAnimation,
  ],
  [ZuzState.DISCONNECTED]: ['ZuzDisconnectedAnimation', automationIDs.zuzDisconnectedAnimation],
  [ZuzState.CHARGING]: ['ZuzChargingAnimation', automationIDs.zuzChargingAnimation],
  [ZuzState.GOAL_ACHIEVED]: ['ZuzGoalAchievedAnimation', automationIDs.zuzGoalReachedAnimation],
};

/** States with the same id show the same animation, which goes on when one follows the other. */
export function getStateAnimation(zuzState: ZuzState) {
  const [name, testID] = ANIMATIONS[zuzState] ?? [
    'ZuzSearchingAnimation',
    automationIDs.zuzSearchingAnimation,
  ];
  return {id: IS_ORVELLO ? name : 'ZuzStatesAnimation', name, testID};
}

/** What the sensor is doing. */
export function StateAnimation({zuzState}: {zuzState: ZuzState}) {
  const {name, testID} = getStateAnimation(zuzState);
  return IS_ORVELLO ? (
    <AnimationSingle isLoop source={zuzAnimations[name]} style={styles.figure} testID={testID} />
  ) : (
    <AnimationSequenceLoop
      marker={ZuzAnimationMarker[zuzState]}
      source={zuzAnimations.ZuzStatesAnimation}
      style={styles.figure}
      testID={testID}
    />
  );
}

const styles = StyleSheet.create({figure: {width: '100%', height: '100%'}});

import {StyleSheet, View} from 'react-native';
import {ConfettiAnimation, ConnectingAnimation} from '@/assets/animations/pairing';
import {SvgView} from '@/components/atoms/SvgView';
import {icons} from '@/components/icons/icons';
import {AnimationSequenceLoop, AnimationSingle} from '@/components/media/animations';
import {IS_ORVELLO, SCREEN_HEIGHT, SCREEN_WIDTH} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {ConnectingAnimationMarker} from '@/constants/connectionFlowConstants';
import {phone} from '@/platform/phone';
import {ProgressMarker} from './progressMarker';

interface SensorExpProps {
  marker: ProgressMarker;
}

/** The picture of a step of the pairing. */
export function SensorExp({marker}: SensorExpProps) {
  if (IS_ORVELLO && marker >= ProgressMarker.Connected) {
    return (
      <View style={styles.celebration}>
        <View pointerEvents="none" style={styles.confetti}>
          <AnimationSingle
            isLoop
            resizeMode="cover"
            source={ConfettiAnimation}
            style={styles.whole}
          />
        </View>
        <SvgView svg={<icons.SensorIcon />} testID={automationIDs.pairingSensorConnectedImage} />
      </View>
    );
  }
  const {state, testID} = getScene(marker);
  return (
    <AnimationSequenceLoop
      marker={state}
      source={ConnectingAnimation}
      style={styles.whole}
      testID={testID}
    />
  );
}

function getScene(marker: ProgressMarker) {
  const {PAIR_SENSOR_ANDROID, PAIR_SENSOR_IOS, TURN_ON_SENSOR, CONNECTING, CONNECTED_MIREL} =
    ConnectingAnimationMarker;
  switch (marker) {
    case ProgressMarker.Cta:
      return {
        state: phone.os === 'android' ? PAIR_SENSOR_ANDROID : PAIR_SENSOR_IOS,
        testID: automationIDs.pairingSensorImage,
      };
    case ProgressMarker.TurnOn:
      return {state: TURN_ON_SENSOR, testID: automationIDs.turnOnSensorImage};
    case ProgressMarker.Connecting:
      return {state: CONNECTING, testID: automationIDs.pairingSensorConnectingImage};
    default:
      return {state: CONNECTED_MIREL, testID: automationIDs.pairingSensorConnectedImage};
  }
}

const styles = StyleSheet.create({
  whole: StyleSheet.absoluteFill,
  celebration: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  // Reaches beyond the picture's own place.
  confetti: {position: 'absolute', width: SCREEN_WIDTH, height: SCREEN_HEIGHT},
});

import {observer} from 'mobx-react-lite';
import {useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {zuzAnimations} from '@/assets/animations/zuzAnimations';
import {automationIDs} from '@/constants/automationIDs';
import {PostureStatus} from '@/device/sensorCodes';
import type {TavoDeviceSession} from '@/device/TavoDeviceSession';
import {SENSOR_STEP, useGlide} from '@/hooks/useGlide';
import {Animation} from '@/platform/animation';
import {testId, testValue} from '@/utils/testId';
import {getFigureLook, UPRIGHT_LOOK} from './figureLook';
import {LiveIndicator} from './LiveIndicator';

/** The figure bends with the sensor's wearer. */
export const LiveAvatar = observer(function LiveAvatar({
  session,
}: {
  session: TavoDeviceSession | undefined;
}) {
  const look = useRef(UPRIGHT_LOOK);
  const {postureStatus, normalizedAngle = 0} = session ?? {};
  // An angle of 0 can also mean that it isn't known, unless the wearer sits upright.
  if (postureStatus && (normalizedAngle || postureStatus === PostureStatus.STRAIGHT)) {
    look.current = getFigureLook(postureStatus, normalizedAngle);
  }
  const {pose, skin, shirt} = look.current;
  return (
    <>
      <View
        {...testId(automationIDs.liveAvatar)}
        {...testValue(String(pose))}
        style={styles.figure}
      >
        <Animation
          colorFilters={[
            {keypath: 'head', color: skin},
            {keypath: 'hand_L', color: skin},
            {keypath: 'hand_R', color: skin},
            {keypath: 'body', color: shirt},
          ]}
          progress={useGlide(pose, {...SENSOR_STEP, from: 0})}
          renderMode="HARDWARE"
          source={zuzAnimations.SlouchAnimation}
          style={styles.figure}
        />
      </View>
      <LiveIndicator session={session} />
    </>
  );
});

const styles = StyleSheet.create({figure: {width: '100%', height: '100%'}});

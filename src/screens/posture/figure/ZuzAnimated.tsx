import {useEffect, useState} from 'react';
import {StyleSheet} from 'react-native';
import {Circle, Defs, LinearGradient, Stop, Svg} from 'react-native-svg';
import {automationIDs} from '@/constants/automationIDs';
import type {TavoDeviceSession} from '@/device/TavoDeviceSession';
import {colors} from '@/theme/colors';
import {CrossFade} from './CrossFade';
import {Indicator} from './Indicator';
import {LiveAvatar} from './LiveAvatar';
import {getStateAnimation, StateAnimation} from './StateAnimation';
import {ZuzConfetti} from './ZuzConfetti';
import {ZuzState} from './zuzState';

interface ZuzAnimatedProps {
  zuzState: ZuzState | undefined;
  session: TavoDeviceSession | undefined;
  firstDailyGoalAchieved: boolean;
}

const STATES_WITH_HALO: readonly (ZuzState | undefined)[] = [
  ZuzState.SEARCHING_SENSOR,
  ZuzState.CALIBRATING,
  ZuzState.CALIBRATION_SUCCESS,
  ZuzState.CALIBRATION_FAIL,
];

const POINTER_COLORS: Partial<Record<ZuzState, string>> = {
  [ZuzState.CALIBRATING]: colors.light_grey4,
  [ZuzState.CALIBRATION_SUCCESS]: colors.straight,
};

/** The figure: live while the sensor measures, else it shows what the sensor is doing. */
export function ZuzAnimated({zuzState, session, firstDailyGoalAchieved}: ZuzAnimatedProps) {
  const [hasConfetti, setHasConfetti] = useState(false);
  useEffect(() => {
    // Set a moment after the goal is reached; then the rain goes on to its end.
    if (!firstDailyGoalAchieved) {
      setHasConfetti(zuzState === ZuzState.GOAL_ACHIEVED);
    }
  }, [zuzState, firstDailyGoalAchieved]);

  const shownState = zuzState === ZuzState.CALIBRATED ? undefined : zuzState;
  const pointerColor = zuzState && POINTER_COLORS[zuzState];
  return (
    <>
      {STATES_WITH_HALO.includes(zuzState) && <Halo />}
      {/* The first state is there from the start. */}
      <CrossFade
        id={shownState ? getStateAnimation(shownState).id : 'live'}
        key={zuzState ? 'known' : 'unknown'}
      >
        {shownState ? <StateAnimation zuzState={shownState} /> : <LiveAvatar session={session} />}
      </CrossFade>
      {pointerColor && (
        <Indicator
          accessibilityValue={zuzState}
          fill={pointerColor}
          testID={automationIDs.postureZuzIndicator}
        />
      )}
      <ZuzConfetti isVisible={hasConfetti} onClose={() => setHasConfetti(false)} />
    </>
  );
}

/** The light behind a figure that waits. */
export const Halo = () => (
  <Svg height="100%" style={StyleSheet.absoluteFill} viewBox="0 0 100 100" width="100%">
    <Defs>
      <LinearGradient id="halo" x1="0" x2="0" y1="0.6" y2="1">
        <Stop offset="0" stopColor={colors.white} />
        <Stop offset="1" stopColor={colors.grey_light1} />
      </LinearGradient>
    </Defs>
    <Circle cx="50" cy="50" fill="url(#halo)" r="47" />
  </Svg>
);

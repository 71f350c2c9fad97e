import {useIsFocused} from '@react-navigation/native';
import {useCallback, useEffect, useLayoutEffect, useState, useSyncExternalStore} from 'react';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {useTavo} from '@/hooks/useTavo';
import {Analytics} from '@/services/analytics/Analytics';
import {useNewest} from '@/utils/useNewest';
import {PostureFigure} from './PostureFigure';
import type {ZuzState} from './zuzState';

interface ZuzStateOptions {
  isTryingToConnect: boolean;
  /** Null until today's goal has been looked at. */
  goalReached: boolean | null;
  /** As analytics call it. */
  screenName?: string;
}

export interface ZuzStateData {
  /** Nothing at first. */
  zuzState: ZuzState | undefined;
  /** Tells the sensor that its wearer sits upright. The outcome shows in the state. */
  calibrateDevice: () => void;
}

/** The state of the figure, for a screen that observes the stores. */
export function useZuzState({
  isTryingToConnect,
  goalReached,
  screenName = AnalyticScreens.Posture,
}: ZuzStateOptions): ZuzStateData {
  const {isConnected, currentDevice} = useTavo();
  const isFocused = useIsFocused();
  const isCharging = currentDevice?.power.isCharging ?? false;
  const calibrationAck = currentDevice?.session.calibrationAckAndData.calibrationAck;

  const newest = useNewest({screenName, currentDevice});
  const [figure] = useState(
    () =>
      new PostureFigure(event => {
        void Analytics.sendEvent(AnalyticEvents[event], {
          [AnalyticProperties.screenName]: newest.current.screenName,
        });
      }),
  );
  const zuzState = useSyncExternalStore(
    figure.subscribe,
    () => figure.state,
    () => figure.state,
  );
  const [, drawAgain] = useState(zuzState);

  useEffect(() => {
    if (!isFocused) {
      figure.loseFocus();
    }
  }, [figure, isFocused]);

  // Before the screen is painted, so that it opens with the right figure. React listens to the figure only later.
  useLayoutEffect(() => {
    figure.follow({isConnected, isTryingToConnect, isCharging, calibrationAck, goalReached});
    drawAgain(figure.state);
  }, [figure, isConnected, isTryingToConnect, isCharging, calibrationAck, goalReached]);

  useEffect(() => () => figure.stop(), [figure]);

  const calibrateDevice = useCallback(
    () => figure.calibrate(newest.current.currentDevice?.session.calibrate),
    [figure],
  );

  return {zuzState, calibrateDevice};
}

import {useEffect, useEffectEvent} from 'react';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import type {ExerciseRecord} from '@/database/playlistSchemas';
import {automationCalibration, calibrateDevices} from '@/device/calibrateDevices';
import {CALIBRATION_TIMER} from '@/device/calibrationConstants';
import {useTimer} from '@/hooks/useTimer';
import {Analytics} from '@/services/analytics/Analytics';
import {AudioService} from '@/services/audio/AudioService';
import {playAndWait} from '@/services/audio/playAndWait';
import {useStore} from '@/stores/useStore';

interface GetIntoPosition {
  /** False drops the countdown, wherever it is. */
  isOn: boolean;
  /** Its number. Another one begins anew. */
  countdown: number;
  withSensor: boolean;
  sounds: ExerciseRecord['verbalInstructions'];
  onEnd: (countdown: number) => void;
  /** The sensor has not taken the command to calibrate. */
  onRefused: (countdown: number) => void;
}

const reportCalibration = (status: 'success' | 'fail') =>
  void Analytics.sendEvent(AnalyticEvents.sensor_calibration, {
    screenName: AnalyticScreens.exercise,
    status,
  });

/** Counts down to an exercise, and calibrates the sensor meanwhile. Returns the seconds left. */
export function useGetIntoPosition({
  isOn,
  countdown,
  withSensor,
  sounds,
  onEnd,
  onRefused,
}: GetIntoPosition): number {
  const {automationMode, exerciseStore, mockSession, peripheralStore} = useStore();
  const {timer, start, cancel, setTimer} = useTimer(CALIBRATION_TIMER);

  const count = useEffectEvent((current: number) => {
    const begin = (onTick?: (secondsLeft: number) => void) =>
      start(secondsLeft => {
        onTick?.(secondsLeft);
        if (secondsLeft === 0) {
          onEnd(current);
        }
      });
    if (sounds?.threeSecCountdown) {
      void AudioService.play(sounds.threeSecCountdown);
    }
    if (!withSensor || !exerciseStore.session) {
      begin();
      return;
    }
    exerciseStore.setSession();
    const calibration = automationMode
      ? automationCalibration({start: begin}, mockSession)
      : calibrateDevices({start: begin}, [...peripheralStore.connectedDevices.values()]);
    calibration.then(
      () => reportCalibration('success'),
      () => {
        reportCalibration('fail');
        onRefused(current);
      },
    );
  });

  const getIntoPosition = useEffectEvent(async (current: number, signal: AbortSignal) => {
    setTimer(CALIBRATION_TIMER);
    if (withSensor) {
      await Promise.all([
        // Also goes on without the sound; not at all once the signal has ended it.
        playAndWait(sounds?.stayInPosition, {signal}),
        // Setting up a sensor that has just connected would undo what follows.
        ...[...peripheralStore.connectedDevices.values()].map(device => device.whenSetUp()),
      ]);
    }
    if (!signal.aborted) {
      count(current);
    }
  });

  const stop = useEffectEvent(() => {
    cancel();
    // At 0 the last word may still be heard.
    if (timer > 0 && sounds?.threeSecCountdown) {
      void AudioService.stop(sounds.threeSecCountdown);
    }
  });

  useEffect(() => {
    if (isOn) {
      const run = new AbortController();
      void getIntoPosition(countdown, run.signal);
      return () => {
        run.abort();
        stop();
      };
    }
  }, [isOn, countdown]);

  return timer;
}

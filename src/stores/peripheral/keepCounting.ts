import {autorun} from 'mobx';
import {CalibrationStatus, ConnectionMode} from '@/device/sensorCodes';
import type {TavoDevice} from '@/device/TavoDevice';
import {t} from '@/i18n/i18n';
import {appState} from '@/platform/appState';
import {backgroundWork} from '@/platform/backgroundWork';
import {Countdown} from '@/utils/Countdown';
import {combineEnds} from '@/utils/combineEnds';
import {unawaited} from '@/utils/unawaited';

interface Sensors {
  readonly currentDevice: TavoDevice | undefined;
  readonly isTryingToConnect: boolean;
  readonly dfuManager: {readonly isInDfu: boolean};
}

/** How long the app works on in the background without a sensor, in ms. */
const PATIENCE = 60_000;

/** It also counts while it calibrates: the user may put the phone away before that is over. */
const isMeasuringPosture = ({settings, session}: TavoDevice): boolean =>
  settings.connectionMode === ConnectionMode.POSTURE &&
  session.calibrationAckAndData.calibrationAck !== CalibrationStatus.UNCALIBRATED;

/**
 * Keeps Android from freezing the app while a sensor measures posture: a connected one stores nothing
 * itself. It can't begin in the background, so it also begins when the user leaves during a search or an
 * update, and outlasts a short time without a sensor. Returns what ends it.
 */
export function keepCounting(sensors: Sensors): () => void {
  const stop = () => unawaited('Ending the work in the background', backgroundWork.stop());
  const patience = new Countdown(PATIENCE, stop);

  const follow = () => {
    const {currentDevice} = sensors;
    const isMeasuring = currentDevice !== undefined && isMeasuringPosture(currentDevice);
    const isExpected = sensors.isTryingToConnect || sensors.dfuManager.isInDfu;
    const isAway = appState.current === 'background';
    patience.stop();
    if (isMeasuring || (isExpected && isAway)) {
      const notice = {title: t('your_sensor'), text: t('keeps_counting_in_pocket')};
      unawaited('Working in the background', backgroundWork.start(notice));
    } else if (isAway) {
      patience.start();
    } else {
      stop();
    }
  };

  return combineEnds(autorun(follow), appState.subscribe(follow), patience.stop, stop);
}

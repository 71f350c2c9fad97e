import {useEffect, useEffectEvent} from 'react';
import {ConnectionMode} from '@/device/sensorCodes';
import type {PeripheralStore} from '@/stores/peripheral/PeripheralStore';
import {unawaited} from '@/utils/unawaited';

/** Looks for a sensor that gets lost while the page calibrates it. */
export function useCalibrationScreenSilentConnect(
  url: string | undefined,
  isDisconnected: boolean,
  connectWithRetries: PeripheralStore['connectWithRetries'],
): void {
  const reconnect = useEffectEvent(() => {
    if (isDisconnected && url?.includes('calibration') && !url.includes('calibrationSkip')) {
      const search = connectWithRetries({
        mode: ConnectionMode.POSTURE,
        silentConnection: true,
        retries: 1,
      });
      unawaited('Searching for the sensor', search);
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each loss of the sensor starts one search
  useEffect(() => reconnect(), [isDisconnected]);
}

import {useEffect, useState} from 'react';
import {PairingSteps} from './PairingSteps';
import {ProgressMarker} from './progressMarker';

/** Leads through the steps of a first pairing. */
export function useProgressMarker(devices: ReadonlyMap<string, unknown>, isInDfu: boolean) {
  const [marker, setMarker] = useState(ProgressMarker.Cta);
  const [steps] = useState(() => new PairingSteps(setMarker));
  useEffect(() => () => steps.stop(), [steps]);
  useEffect(() => {
    if (isInDfu) {
      steps.updateBegins();
    }
  }, [steps, isInDfu]);

  return {
    marker,
    onBluetoothReady: () => steps.bluetoothIsReady(),
    onConnected: () => steps.sensorIsConnected([...devices.keys()]),
    onLost: () => steps.sensorIsLost(),
  };
}

import {useEffect, useEffectEvent} from 'react';
import {MAX_CONNECT_ATTEMPTS, StartingPoint} from '@/constants/connectionFlowConstants';
import {LogEventProps} from '@/constants/logEventProps';
import {QAEvents} from '@/constants/logEvents';
import {logBluetooth} from '@/device/bluetoothLog';
import {useTavo} from '@/hooks/useTavo';
import type {ConnectWithRetriesConfig} from '@/stores/peripheral/PeripheralStore';
import {useStore} from '@/stores/useStore';
import {unawaited} from '@/utils/unawaited';
import {usePromisedSearch} from '../usePromisedSearch';
import {ProgressMarker} from './progressMarker';
import {useBluetoothPreparation} from './useBluetoothPreparation';
import {useConnectionMode} from './useConnectionMode';
import {useProgressMarker} from './useProgressMarker';

/** Leads the phone, its user and a sensor that is not known yet to each other. */
export function usePairing(startingPoint: StartingPoint) {
  const beginsByItself = startingPoint === StartingPoint.SettingsSubItems;
  const replacesSensor = startingPoint === StartingPoint.SettingsScreen;

  const {peripheralStore, userStore} = useStore();
  const {devices, isConnected} = useTavo();
  const mode = useConnectionMode(startingPoint);
  const phone = useBluetoothPreparation(beginsByItself);
  const {marker, onBluetoothReady, onConnected, onLost} = useProgressMarker(
    devices,
    peripheralStore.dfuManager.isInDfu,
  );
  const isSearching = marker === ProgressMarker.Connecting || marker === ProgressMarker.Connected;

  const connect = (config: ConnectWithRetriesConfig) =>
    phone.checkPermissionsWithHandledDialog(peripheralStore.connectWithRetries, config);

  const disconnect = (severity: 'DEBUG' | 'INFO', reason: string) => {
    logBluetooth(severity, QAEvents.DEVICE_DISCONNECT, `${LogEventProps.TYPE}: ${reason}`);
    unawaited('Disconnecting', peripheralStore.disconnect());
  };

  const begin = useEffectEvent(() => {
    peripheralStore.updateCancelConnectWithRetries(false);
    // A pairing counts its own failures only.
    peripheralStore.resetConnectAttempts();
    if (beginsByItself) {
      void phone.prepare();
    }
    if (replacesSensor) {
      unawaited('Unpairing the old sensor', userStore.resetPairDevices());
      disconnect('INFO', 'Disconnecting from pair new sensor');
    }
  });
  const leave = useEffectEvent(() => {
    // A search that goes on after a failure belongs to the page that has replaced this one.
    if (
      !isConnected &&
      peripheralStore.isTryingToConnect &&
      peripheralStore.connectAttempts === 0
    ) {
      peripheralStore.updateCancelConnectWithRetries(true);
      disconnect('DEBUG', 'Stopping scan from connect screen');
    }
  });
  useEffect(() => {
    begin();
    return () => leave();
  }, []);

  const canSearch = phone.isPrepared && peripheralStore.isBluetoothReady;
  const askForSensor = useEffectEvent(() => {
    if (!isConnected) {
      onBluetoothReady();
      disconnect('DEBUG', 'Disconnect device from TurnOn - so we stop previous connection.');
    }
  });
  useEffect(() => {
    if (canSearch) {
      askForSensor();
    }
  }, [canSearch]);

  usePromisedSearch(isSearching, async () => {
    onLost();
    await connect({retries: MAX_CONNECT_ATTEMPTS, mode});
  });

  return {
    marker,
    isSearching,
    /** The user can begin. */
    isWaiting: marker === ProgressMarker.Cta && !(beginsByItself && phone.isPreparing),
    prepare: phone.prepare,
    connect,
    /** The connected sensor can be used. */
    accept: () => {
      // Else the old sensor, which is on its way out, would pass for the new one.
      if (!replacesSensor || marker !== ProgressMarker.Cta) {
        onConnected();
      }
    },
    connectionErrorDialog: phone.connectionErrorDialog,
  };
}

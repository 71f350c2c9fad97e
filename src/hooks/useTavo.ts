import {ConnectionMode} from '@/device/sensorCodes';
import type {TavoDevice} from '@/device/TavoDevice';
import type {PeripheralStore} from '@/stores/peripheral/PeripheralStore';
import {useStore} from '@/stores/useStore';

export const SensorState = {
  CHARGING: 'CHARGING',
  DISCONNECTED: 'DISCONNECTED',
  SEARCHING: 'SEARCHING',
  CONNECTED: 'CONNECTED',
  DFU_UPDATE: 'DFU_UPDATE',
} as const;
export type SensorState = (typeof SensorState)[keyof typeof SensorState];

export interface TavoStatus {
  devices: ReadonlyMap<string, TavoDevice>;
  deviceAmount: number;
  isConnected: boolean;
  currentDevice: TavoDevice | undefined;
  /** Percent; unknown until the sensor has told it. */
  currentDeviceBatteryLevel: number | undefined;
  isPostureActive: boolean;
  tavoDeviceState: SensorState;
}

/** How the sensor is doing, for a component that observes the stores. */
export function useTavo(): TavoStatus {
  const {peripheralStore} = useStore();
  const {connectedDevices, currentDevice, isConnected} = peripheralStore;
  return {
    devices: connectedDevices,
    deviceAmount: connectedDevices.size,
    isConnected,
    currentDevice,
    currentDeviceBatteryLevel: currentDevice?.power.batteryLevel,
    isPostureActive:
      currentDevice?.settings.connectionMode === ConnectionMode.POSTURE &&
      currentDevice.session.isCalibrated,
    tavoDeviceState: getSensorState(peripheralStore),
  };
}

function getSensorState({
  currentDevice,
  isTryingToConnect,
  dfuManager,
}: PeripheralStore): SensorState {
  if (!currentDevice) {
    return isTryingToConnect ? SensorState.SEARCHING : SensorState.DISCONNECTED;
  }
  if (currentDevice.power.isCharging) {
    return SensorState.CHARGING;
  }
  return dfuManager.isInDfu ? SensorState.DFU_UPDATE : SensorState.CONNECTED;
}

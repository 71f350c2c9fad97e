import {makeAutoObservable, observable} from 'mobx';
import {BluetoothService} from '@/device/BluetoothService';
import type {ConnectionMode} from '@/device/sensorCodes';
import type {TavoDevice} from '@/device/TavoDevice';
import {session} from '@/services/session';
import {DfuManager} from './DfuManager';

export interface ConnectWithRetriesConfig {
  retries: number;
  mode?: ConnectionMode;
  /** A failure goes unnoticed: no dialog counts it. */
  silentConnection?: boolean;
  /** Sensors to look for; any without it. */
  id?: string[];
  numberOfDevices?: number;
  /** ms */
  timeout?: number;
}

/** The sensors that are connected now. The app can't reach any yet. */
export class PeripheralStore {
  readonly connectedDevices = observable.map<string, TavoDevice>({}, {deep: false});
  isTryingToConnect = false;
  readonly dfuManager = new DfuManager();

  constructor() {
    makeAutoObservable(this, {connectedDevices: false, dfuManager: false}, {autoBind: true});
  }

  /** Returns what ends it. */
  start(): () => void {
    return session.onEnd(this.disconnect);
  }

  /** The sensor that connected first. */
  get currentDevice(): TavoDevice | undefined {
    const [first] = this.connectedDevices.values();
    return first;
  }

  /** Never rejects; afterwards `connectedDevices` tells whether a sensor was found. */
  async connectWithRetries(_config?: ConnectWithRetriesConfig): Promise<void> {}

  async disconnect(): Promise<void> {
    await BluetoothService.disconnect([...this.connectedDevices.keys()]);
    this.updateTryingToConnect(false);
  }

  updateTryingToConnect(isTrying: boolean): void {
    this.isTryingToConnect = isTrying;
  }
}

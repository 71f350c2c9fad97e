import {makeAutoObservable, runInAction} from 'mobx';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {type AppStateName, appState} from '@/platform/appState';
import {device} from '@/platform/device';
import {keepAwake} from '@/platform/keepAwake';
import {type NetworkState, network} from '@/platform/network';
import {Logger} from '@/services/logger/Logger';
import {unawaited} from '@/utils/unawaited';

type AppStateCallback = (state: AppStateName) => void;

/** Whether the phone can reach the internet, what phone it is, and where the app stands on it. */
export class PhoneState {
  connectionInfo = {type: 'unknown', isConnected: false};
  deviceType = 'Unknown Type';
  /** The app's own version, not the system's. */
  deviceVersion = 'Unknown Version';
  deviceModel = 'Unknown Model';
  deviceManufacturer = 'Unknown Manufacturer';
  appState: AppStateName | undefined;

  private readonly appStateSubscriptions = new Map<AppStateCallback, () => void>();
  private readonly stopWatchingNetwork: () => void;

  constructor() {
    makeAutoObservable<this, 'appStateSubscriptions' | 'stopWatchingNetwork'>(
      this,
      {appStateSubscriptions: false, stopWatchingNetwork: false},
      {autoBind: true},
    );
    this.stopWatchingNetwork = network.subscribe(this.onConnectionChange);
    void this.initDeviceData();
  }

  get isConnectedToInternet(): boolean {
    return this.connectionInfo.isConnected;
  }

  onConnectionChange({type, isConnected, isInternetReachable}: NetworkState): void {
    this.connectionInfo = {type, isConnected: isConnected && isInternetReachable === true};
  }

  async initDeviceData(): Promise<void> {
    try {
      runInAction(() => {
        this.deviceType = device.os;
        this.deviceVersion = device.appVersion;
        this.deviceModel = device.model;
      });
      const manufacturer = await device.getManufacturer();
      runInAction(() => {
        this.deviceManufacturer = manufacturer;
      });
    } catch (error) {
      Logger.log(LogSeverity.INFO, LogTag.DEVICE, QAEvents.DEVICE_DATA_READ, `error: ${error}`);
    }
  }

  /** Returns what ends the subscription; `cancelMonitorAppStateChanges` does the same. */
  monitorAppStateChanges(callback: AppStateCallback): () => void {
    this.cancelMonitorAppStateChanges(callback);
    const unsubscribe = appState.subscribe(state => {
      runInAction(() => {
        this.appState = state;
      });
      callback(state);
    });
    this.appStateSubscriptions.set(callback, unsubscribe);
    return () => this.cancelMonitorAppStateChanges(callback);
  }

  cancelMonitorAppStateChanges(callback: AppStateCallback): void {
    this.appStateSubscriptions.get(callback)?.();
    this.appStateSubscriptions.delete(callback);
  }

  /** With the idle timer disabled the screen neither dims nor locks by itself. */
  setIdleTimer(disabled: boolean): void {
    unawaited('The idle timer did not change', keepAwake.set(disabled));
  }

  /** Ends every subscription. */
  dispose(): void {
    this.stopWatchingNetwork();
    for (const callback of [...this.appStateSubscriptions.keys()]) {
      this.cancelMonitorAppStateChanges(callback);
    }
  }
}

export const MobileDevice = new PhoneState();

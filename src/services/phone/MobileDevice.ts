import {runInAction} from 'mobx';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {type AppStateName, appState} from '@/platform/appState';
import {keepAwake} from '@/platform/keepAwake';
import {type NetworkState, network} from '@/platform/network';
import {phone} from '@/platform/phone';
import {Logger} from '@/services/logger/Logger';
import {combineEnds} from '@/utils/combineEnds';
import {makeReactive} from '@/utils/makeReactive';
import {Runs} from '@/utils/Runs';
import {unawaited} from '@/utils/unawaited';

type AppStateCallback = (state: AppStateName) => void;

/** Whether the phone can reach the internet, what phone it is, and where the app stands on it. */
export class MobileDeviceService {
  connectionInfo = {type: 'unknown', isConnected: false};
  deviceType = 'Unknown Type';
  /** The app's own version, not the system's. */
  deviceVersion = 'Unknown Version';
  deviceModel = 'Unknown Model';
  deviceManufacturer = 'Unknown Manufacturer';
  appState: AppStateName | undefined;

  private stopWatching: (() => void) | undefined;
  /** Each ends when the user leaves the app. */
  private readonly visits = new Runs();

  constructor() {
    makeReactive(this, {untracked: store => [store.stopWatching, store.visits]});
  }

  start(): void {
    this.stopWatching ??= combineEnds(
      network.subscribe(this.onConnectionChange),
      appState.subscribe(state => state === 'background' && this.visits.end()),
    );
    void this.initDeviceData();
  }

  stop(): void {
    this.stopWatching?.();
    this.stopWatching = undefined;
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
        this.deviceType = phone.os;
        this.deviceVersion = phone.appVersion;
        this.deviceModel = phone.model;
      });
      const manufacturer = await phone.getManufacturer();
      runInAction(() => {
        this.deviceManufacturer = manufacturer;
      });
    } catch (error) {
      Logger.log(LogSeverity.INFO, LogTag.DEVICE, QAEvents.DEVICE_DATA_READ, `error: ${error}`);
    }
  }

  /**
   * Take it before a wait; afterwards it tells whether the user has had the app open ever since. If not, the phone
   * may have frozen it and cut off what was under way, which says nothing about the network.
   */
  trackVisit(): () => boolean {
    return appState.current === 'background' ? () => false : this.visits.track();
  }

  /** Returns what ends this one subscription. */
  monitorAppStateChanges(callback: AppStateCallback): () => void {
    return appState.subscribe(state => {
      runInAction(() => {
        this.appState = state;
      });
      callback(state);
    });
  }

  /** With the idle timer disabled the screen neither dims nor locks by itself. */
  setIdleTimer(disabled: boolean): void {
    unawaited('Setting the idle timer', keepAwake.set(disabled));
  }
}

export const MobileDevice = new MobileDeviceService();

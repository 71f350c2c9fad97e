import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {Analytics} from '@/services/analytics/Analytics';
import {MarkerTimer, ProgressMarker} from './progressMarker';

/** What follows a step by itself, after so many seconds. */
const FOLLOWING: Partial<Record<ProgressMarker, readonly [seconds: number, next: ProgressMarker]>> =
  {
    [ProgressMarker.TurnOn]: [MarkerTimer.CONNECTING_TIMER, ProgressMarker.Connecting],
    [ProgressMarker.Connected]: [MarkerTimer.SUCCESS_TIMER, ProgressMarker.Success],
    [ProgressMarker.Success]: [MarkerTimer.DONE_TIMER, ProgressMarker.Done],
  };

const REPORTS: Partial<Record<ProgressMarker, readonly [event: string, screenName: string]>> = {
  [ProgressMarker.TurnOn]: [AnalyticEvents.sensor_turn_on, AnalyticScreens.sensorTurnOn],
  [ProgressMarker.Connecting]: [
    AnalyticEvents.sensor_searching,
    AnalyticScreens.sensorNotPairedConnecting,
  ],
  [ProgressMarker.Connected]: [
    AnalyticEvents.sensor_connect_success,
    AnalyticScreens.sensorConnected,
  ],
  [ProgressMarker.Success]: [AnalyticEvents.good_to_go, AnalyticScreens.goodToGo],
};

/** The steps of a first pairing. Only one may follow at a time: a new step drops what was to come. */
export class PairingSteps {
  private marker = ProgressMarker.Cta;
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor(private readonly show: (marker: ProgressMarker) => void) {}

  /** The phone can search. */
  bluetoothIsReady(): void {
    this.enter(ProgressMarker.TurnOn);
  }

  /** A sensor was found, and can be used. */
  sensorIsConnected(ids: readonly string[]): void {
    this.enter(ProgressMarker.Connected, {macAddress: ids});
  }

  /** The sensor takes new firmware. It will be connected once more. */
  updateBegins(): void {
    if (this.marker === ProgressMarker.Success) {
      // Only at that step the page looks for a sensor that doesn't come back.
      this.marker = ProgressMarker.Connected;
      this.show(this.marker);
    }
    if (this.marker === ProgressMarker.Connected) {
      this.stop();
    }
  }

  /** Searches again when the sensor did not come back from its update. */
  sensorIsLost(): void {
    if (this.marker === ProgressMarker.Connected && this.timer === undefined) {
      this.enter(ProgressMarker.Connecting);
    }
  }

  /** Nothing follows any more. */
  stop(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
  }

  private enter(marker: ProgressMarker, properties?: {macAddress: readonly string[]}): void {
    const isRunning = marker === this.marker && this.timer !== undefined;
    if (!isRunning) {
      this.stop();
      this.marker = marker;
      this.show(marker);
      this.followUp(marker);
    }
    const report = REPORTS[marker];
    if (report) {
      const [event, screenName] = report;
      void Analytics.sendEvent(event, {screenName, ...properties});
    }
  }

  private followUp(marker: ProgressMarker): void {
    const following = FOLLOWING[marker];
    if (following) {
      const [seconds, next] = following;
      this.timer = setTimeout(() => {
        this.timer = undefined;
        this.enter(next);
      }, seconds * 1000);
    }
  }
}

import {reaction} from 'mobx';
import {TestUserIndicator} from '@/constants/userConstants';
import {createClient, type SegmentClient, type SegmentContext} from '@/platform/segment';
import {settings} from '@/platform/settings';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {session} from '@/services/session';
import {combineEnds} from '@/utils/combineEnds';
import {mapValues} from '@/utils/mapValues';
import {CustomSegmentDestination, type SentIntervalsCallback} from './CustomSegmentDestination';
import {convertToStrings} from './convertToStrings';
import type {AnalyticsProperties, AnalyticsProvider} from './types';
import {UXCamSegmentPlugin} from './UXCamSegmentPlugin';

const makeClient = (writeKey: string) => createClient({writeKey, trackAppLifecycleEvents: true});

const isSwitchedOn = (): boolean =>
  settings.SEGMENT_WRITE_KEY !== '' &&
  FirebaseRCService.getFeatureFlags().analytics?.is_segment_enabled === true;

export class SegmentProvider implements AnalyticsProvider {
  userId = '';
  eid = '';
  isSegmentEnabled = settings.SEGMENT_WRITE_KEY !== '';
  /** Describes the phone while Segment is switched off. */
  storeSegmentClient: SegmentClient | undefined;
  /** Receives the events; made by `setup`. */
  segmentClient: SegmentClient | undefined;
  private destination: CustomSegmentDestination | undefined;

  private stopFollowing = () => {};

  start(): void {
    this.storeSegmentClient = makeClient(settings.SEGMENT_WRITE_KEY);
    this.stopFollowing = combineEnds(
      session.onEnd(() => this.unsubscribe()),
      reaction(isSwitchedOn, isOn => {
        // The remote settings can arrive after `setup`.
        if (this.segmentClient && isOn !== this.isSegmentEnabled) {
          void this.setup();
        }
      }),
    );
  }

  stop(): void {
    this.stopFollowing();
    this.storeSegmentClient?.dispose();
    this.segmentClient?.dispose();
    this.segmentClient = undefined;
  }

  /** Reads the remote switch and starts anew with it. */
  async setup(): Promise<void> {
    this.isSegmentEnabled = isSwitchedOn();
    // Otherwise the replaced client would go on reporting each opening of the app.
    this.segmentClient?.dispose();
    this.segmentClient = makeClient(this.isSegmentEnabled ? settings.SEGMENT_WRITE_KEY : '');
    // Before any wait: the client loses events that it handles without a destination.
    this.destination = new CustomSegmentDestination();
    this.segmentClient.addDestination(this.destination);
    this.segmentClient.addPlugin(new UXCamSegmentPlugin());
  }

  getProviderName(): string {
    return 'segment';
  }

  async registerUser(
    userId: string | null | undefined,
    eid: string | null | undefined,
    test: TestUserIndicator | null | undefined,
  ): Promise<void> {
    if (!userId) {
      return;
    }
    this.userId = userId;
    this.eid = eid ?? '';
    await this.setProperties({
      userId,
      b2b_eid: this.eid,
      ...(test === TestUserIndicator.Y && {test}),
    });
  }

  /** Nothing to do: Segment gives visitors an id by itself. */
  registerVisitor(): void {}

  async setProperties(traits: AnalyticsProperties): Promise<void> {
    await this.enabledClient?.identify(this.userId, traits);
  }

  async setProperty(key: string, value: string | number): Promise<void> {
    await this.setProperties({[key]: value});
  }

  async logEvent(name: string, properties: AnalyticsProperties): Promise<void> {
    const values = {...properties, b2b_eid: this.eid, isAnonymous: this.userId === ''};
    if (name === 'screen_loaded') {
      await this.enabledClient?.screen(String(properties.screenName ?? ''), values);
    } else {
      await this.enabledClient?.track(name, values);
    }
  }

  async unsubscribe(): Promise<void> {
    this.userId = '';
    this.eid = '';
    await Promise.all([this.storeSegmentClient?.reset(), this.enabledClient?.reset()]);
  }

  /** The callback ends with the client: after the next `setup` nobody is called. */
  registerIntervalsSentCb(callback: SentIntervalsCallback): void {
    if (this.isSegmentEnabled && this.destination) {
      this.destination.sentIntervalsCb = callback;
    }
  }

  /** What Segment knows about the phone and the app. */
  getDeviceProperties(): SegmentContext | undefined {
    return this.isSegmentEnabled
      ? this.segmentClient?.getContext()
      : mapValues(this.storeSegmentClient?.getContext() ?? {}, convertToStrings);
  }

  // Public; the app itself doesn't use it.
  onChangeDeviceProperties(
    listener: (properties: SegmentContext | undefined) => void,
  ): (() => void) | undefined {
    const client = this.isSegmentEnabled ? this.segmentClient : this.storeSegmentClient;
    return client?.onContextChange(listener);
  }

  // Public; the app itself doesn't use it.
  setSegmentEnabled(isEnabled: boolean): void {
    this.isSegmentEnabled = isEnabled;
  }

  private get enabledClient(): SegmentClient | undefined {
    return this.isSegmentEnabled ? this.segmentClient : undefined;
  }
}

export const SegmentAnalyticsProvider = new SegmentProvider();

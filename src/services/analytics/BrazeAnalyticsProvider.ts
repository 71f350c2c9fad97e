import {AnalyticAttributes} from '@/constants/analyticProperties';
import {braze} from '@/platform/braze';
import {settings} from '@/platform/settings';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {session} from '@/services/session';
import type {AnalyticsProperties, AnalyticsProvider} from './types';

/** Braze sends campaigns to users. It gets only the few events that start one. */
export class BrazeProvider implements AnalyticsProvider {
  brazeIdentifier = '';
  internalUserId: string | undefined;
  allowedBrazeEvents: readonly string[] = [];
  is_braze_enabled = false;
  private readonly isConfigured = settings.BRAZE_API_KEY !== '' && settings.BRAZE_ENDPOINT !== '';
  private stopFollowingSession = () => {};

  start(): void {
    // The next person's profile must not get this person's id.
    this.stopFollowingSession = session.onEnd(() => this.setInternalUserId(undefined));
    if (this.isConfigured) {
      braze.start(settings.BRAZE_API_KEY, settings.BRAZE_ENDPOINT);
    }
    this.readRemoteSettings().catch(() => {
      // Without its settings Braze gets no events during this run.
    });
  }

  stop(): void {
    this.stopFollowingSession();
  }

  getProviderName(): string {
    return 'braze';
  }

  setInternalUserId(id: string | undefined): void {
    this.internalUserId = id;
  }

  registerUser(brazeIdentifier: string | null | undefined): void {
    if (!brazeIdentifier || !this.isConfigured) {
      return;
    }
    this.brazeIdentifier = brazeIdentifier;
    // In this order: an attribute goes to the profile of whoever is current.
    braze.changeUser(brazeIdentifier);
    if (this.internalUserId) {
      braze.setCustomUserAttribute(AnalyticAttributes.internalUserId, this.internalUserId);
    }
  }

  logEvent(name: string, properties: AnalyticsProperties): void {
    const isAllowed = this.allowedBrazeEvents.some(allowed => name.includes(allowed));
    if (this.isConfigured && this.is_braze_enabled && isAllowed) {
      braze.logCustomEvent(name.toLowerCase(), properties);
    }
  }

  private async readRemoteSettings(): Promise<void> {
    await FirebaseRCService.init();
    const {allowed_braze_events, analytics} = FirebaseRCService.getFeatureFlags();
    this.allowedBrazeEvents = allowed_braze_events ?? [];
    this.is_braze_enabled = analytics?.is_braze_enabled === true;
  }
}

export const BrazeAnalyticsProvider = new BrazeProvider();

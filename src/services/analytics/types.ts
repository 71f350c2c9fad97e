import type {TestUserIndicator} from '@/constants/userConstants';

/** What an event carries or what is known about a user: JSON values by name. */
export type AnalyticsProperties = Record<string, unknown>;

/** An analytics service as the facade sees it; it is asked only for what it offers. */
export interface AnalyticsProvider {
  start?(): void;
  stop?(): void;
  getProviderName(): string;
  registerUser?(
    externalUserId: string | null | undefined,
    eid: string | null | undefined,
    test: TestUserIndicator | null | undefined,
  ): void | Promise<void>;
  registerVisitor?(): void | Promise<void>;
  logEvent?(
    name: string,
    properties: AnalyticsProperties,
    userProperties: AnalyticsProperties,
  ): void | Promise<void>;
  setProperties?(attributes: AnalyticsProperties): void | Promise<void>;
  setProperty?(key: string, value: string | number): void | Promise<void>;
  unsubscribe?(): void | Promise<void>;
}

import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {Logger} from '@/services/logger/Logger';
import {makeReactive} from '@/utils/makeReactive';
import {unawaited} from '@/utils/unawaited';
import type {VexaAnalyticEvents} from './vocabulary';

type Properties = Readonly<Record<string, unknown>>;

interface AnalyticsProvider {
  sendEvent(name: string, properties?: Record<string, unknown>): unknown;
}

/** How the camera assessment reports what users do: through the app, which it knows nothing about. */
class AssessmentAnalytics {
  /** Until the app has set it, events are only logged. */
  provider: AnalyticsProvider | null = null;

  constructor() {
    makeReactive(this, {
      untracked: store => [store.sendEvent],
      byReference: store => [store.provider],
    });
  }

  init(provider: AnalyticsProvider): void {
    this.provider = provider;
  }

  /**
   * Also logs the event; `logged` stands in the log in place of the properties. What was found out about a
   * person's body has no place there.
   */
  readonly sendEvent = (
    event: VexaAnalyticEvents,
    properties?: Properties,
    logged = properties,
  ): void => {
    Logger.log(LogSeverity.INFO, LogTag.VEXA, event, logged);
    // A copy: the provider rewrites the texts of what it gets.
    unawaited(`Reporting ${event}`, this.provider?.sendEvent(event, properties && {...properties}));
  };
}

export const VexaAnalytics = new AssessmentAnalytics();

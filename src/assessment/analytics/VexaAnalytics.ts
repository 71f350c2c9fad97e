import {makeAutoObservable, observableRef} from 'mobx';

interface AnalyticsProvider {
  sendEvent(name: string, properties?: Record<string, unknown>): unknown;
}

/** How the camera assessment reports what users do: through the app, which it knows nothing about. */
class AssessmentAnalytics {
  provider: AnalyticsProvider | null = null;

  constructor() {
    makeAutoObservable(this, {provider: observableRef}, {autoBind: true});
  }

  init(provider: AnalyticsProvider): void {
    this.provider = provider;
  }
}

export const VexaAnalytics = new AssessmentAnalytics();

import {VexaAnalytics} from '../../analytics/VexaAnalytics';
import {VexaAnalyticEvents} from '../../analytics/vocabulary';

export const sendBodyScoringAnalytics = (
  kind: 'dimension' | 'body_part',
  title: string,
  score: number,
): void =>
  VexaAnalytics.sendEvent(
    VexaAnalyticEvents.znt_assessment_summary_body_scoring,
    {[kind]: title, score},
    {kind},
  );

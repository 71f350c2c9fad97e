import {unawaited} from '@/utils/unawaited';
import {VexaAnalytics} from '../../analytics/VexaAnalytics';
import {VexaAnalyticEvents} from '../../analytics/vocabulary';
import type {AssessmentResult} from '../../service/results';

/** An earlier assessment to compare the shown one with. */
export interface ComparisonOption {
  battery: string;
  title: 'First Assessment' | 'Last Assessment';
}

/** The first assessment, and the one right before the shown one unless they are the same. */
export function getComparisonOptions(
  /** Newest first. */
  results: readonly AssessmentResult[],
  shown: AssessmentResult,
): ComparisonOption[] {
  const position = results.findIndex(({battery}) => battery === shown.battery);
  const [last, ...others] = position < 0 ? [] : results.slice(position + 1);
  if (!last) {
    return [];
  }
  const first = others.at(-1);
  return first
    ? [
        {battery: first.battery, title: 'First Assessment'},
        {battery: last.battery, title: 'Last Assessment'},
      ]
    : [{battery: last.battery, title: 'First Assessment'}];
}

/** Goes to product analytics only; the log shows the request that follows. */
export function reportComparison({title}: ComparisonOption): void {
  const event = VexaAnalyticEvents.znt_assessment_summary_compared_with_assessment_from_tap;
  unawaited(`Reporting ${event}`, VexaAnalytics.provider?.sendEvent(event, {value: title}));
}

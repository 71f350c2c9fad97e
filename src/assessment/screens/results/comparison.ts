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
  results: readonly AssessmentResult[] | null,
  shown: AssessmentResult,
): ComparisonOption[] {
  const position = results?.findIndex(({battery}) => battery === shown.battery) ?? -1;
  const earlier = position < 0 ? [] : (results?.slice(position + 1) ?? []);
  const [last] = earlier;
  const first = earlier.at(-1);
  if (!first || !last) {
    return [];
  }
  const options: ComparisonOption[] = [{battery: first.battery, title: 'First Assessment'}];
  return earlier.length === 1
    ? options
    : [...options, {battery: last.battery, title: 'Last Assessment'}];
}

/** Goes to product analytics only; the log shows the request that follows. */
export function reportComparison({title}: ComparisonOption): void {
  const event = VexaAnalyticEvents.znt_assessment_summary_compared_with_assessment_from_tap;
  unawaited(event, VexaAnalytics.provider?.sendEvent(event, {value: title}));
}

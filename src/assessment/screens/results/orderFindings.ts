import {VexaAnalytics} from '../../analytics/VexaAnalytics';
import {VexaAnalyticEvents} from '../../analytics/vocabulary';
import {bodyPartsOrder} from '../../constants/resultTables';
import type {AssessmentFinding} from '../../service/results';

/** From the shoulders down to the feet, and then what concerns the whole body. */
export const orderFindings = (findings: readonly AssessmentFinding[]): AssessmentFinding[] =>
  bodyPartsOrder.flatMap(bodyPart => findings.filter(({body_part}) => body_part === bodyPart));

export const reportFindings = (findings: readonly AssessmentFinding[]): void =>
  VexaAnalytics.sendEvent(
    VexaAnalyticEvents.znt_assessment_summary_insights,
    {insight_title: findings.map(({title}) => title)},
    {findings: findings.length},
  );

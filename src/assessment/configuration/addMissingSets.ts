import {getSetKey} from '../progress/testProgress';
import type {AssessmentSetConfig, AssessmentTestConfig} from './assessmentConfig';

type Tests = readonly AssessmentTestConfig[];

/**
 * Adds the sets to a redo that are missing there, because the service knows nothing of their films. They are
 * filmed as before.
 */
export function addMissingSets(
  redo: Tests,
  filmed: Tests,
  isFailed: (testKey: string, set: AssessmentSetConfig) => boolean,
): AssessmentTestConfig[] {
  const others = redo.filter(({testKey}) => !filmed.some(test => test.testKey === testKey));
  const repeated = filmed.flatMap(test => {
    const wanted = redo.find(({testKey}) => testKey === test.testKey);
    const wantedSets = new Map(wanted?.sets.map(set => [getSetKey(set), set]));
    const sets = test.sets.flatMap(
      set => wantedSets.get(getSetKey(set)) ?? (isFailed(test.testKey, set) ? set : []),
    );
    return sets.length > 0 ? [{...(wanted ?? test), sets}] : [];
  });
  return [...repeated, ...others];
}

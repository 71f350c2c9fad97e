import type {Verdict} from '../server/assessment/Assessments.ts';
import {button, element, fill, row, select} from './dom.ts';

const EFFECTS: readonly (readonly [Verdict, string])[] = [
  ['FAILED', 'fails'],
  ['PROCESSING', 'is never analysed'],
];

const list = element('div');

const choose = (set: string, verdict: Verdict) =>
  fetch('/control/verdicts', {method: 'POST', body: JSON.stringify({[set]: verdict})});

export const updateVerdicts = (verdicts: Record<string, Verdict>): void =>
  list.replaceChildren(
    ...EFFECTS.flatMap(([effect, text]) =>
      Object.keys(verdicts)
        .filter(set => verdicts[set] === effect)
        .map(set =>
          row(
            element('span', {className: 'grow wrong'}, `${set} ${text}`),
            button('End', () => choose(set, 'SUCCESSFUL')),
          ),
        ),
    ),
  );

/** What the movement assessment finds in the recordings. */
export const showAssessment = async (): Promise<void> => {
  const sets: string[] = await (await fetch('/control/assessment-sets')).json();
  const options = EFFECTS.flatMap(([verdict, text]) =>
    sets.map(set => [`${set} ${text}`, {set, verdict}] as const),
  );
  fill(
    'assessment',
    'Movement assessment',
    row(select('Every set succeeds, but …', options, ({set, verdict}) => choose(set, verdict))),
    list,
  );
};

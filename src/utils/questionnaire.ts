import {array, looseObject, number, safeParse, string, union, unknown} from 'valibot';

// Web pages and the assessment hand these over; the app passes the answers on as they are.

const Id = union([string(), number()]);
const Questionnaire = looseObject({data: array(unknown())});
const Answer = looseObject({answer_id: array(unknown())});
const Scoring = looseObject({battery: Id});

export function readAnswers(questionnaireData: unknown): unknown[] | undefined {
  const {success, output} = safeParse(Questionnaire, questionnaireData);
  return success ? output.data : undefined;
}

/** The answer that says which plan fits: the first one of the first question. */
export function findAnswerId(answers: readonly unknown[] = []): string | number | undefined {
  const answer = safeParse(Answer, answers.find(Boolean));
  const id = safeParse(Id, answer.success ? answer.output.answer_id.find(Boolean) : undefined);
  return id.success ? id.output : undefined;
}

/** The tests of the assessment that led to the answers. */
export function readBattery(scoringData: unknown): string | number | undefined {
  const scoring = safeParse(Scoring, scoringData);
  return scoring.success ? scoring.output.battery : undefined;
}

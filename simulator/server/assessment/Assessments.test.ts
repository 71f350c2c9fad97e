/*
 * Runs the assessment service against a fresh in-memory storage and reads its answers with the
 * app's own readers, so a change of shape on either side shows here. One test covers past results
 * and their comparison, the other decides when an unfinished assessment survives closing.
 */
import {bodyPartsOrder} from '@/assessment/constants/resultTables';
import {readAssessmentResult, readAssessmentResults} from '@/assessment/service/results';
import {Assessments} from './Assessments';
import {CloudStorage} from './CloudStorage';

const USER = '7';
const MEDIA = 'http://media.test';

/**
 * Sends a value through JSON as a real answer would go, which drops properties that are undefined
 * before the app's reader sees them.
 */
const asSent = (body: unknown): unknown => JSON.parse(JSON.stringify(body));

test('past assessments are whole, newest first, and compared on demand', () => {
  const assessments = new Assessments(new CloudStorage());
  assessments.addPast(USER, [null, 90, 30]);
  const results = readAssessmentResults(asSent(assessments.getResults(USER, MEDIA)));
  const [newest, , first] = results;
  if (!newest || !first) {
    throw new Error('There are not three assessments');
  }
  expect(results.map(({assessment_date}) => Boolean(assessment_date))).toEqual([true, true, false]);
  expect(new Set(newest.findings.map(({body_part}) => body_part))).toEqual(new Set(bodyPartsOrder));
  expect(newest.findings.filter(({image}) => !image)).toHaveLength(1);

  const compared = readAssessmentResult(
    asSent(assessments.compare(newest.battery, first.battery, MEDIA)),
  );
  expect(compared.battery).toBe(newest.battery);
  // A missing comparison becomes NaN, which matches none of the expected signs, so it cannot pass
  // for "no change".
  const changes = compared.scores.dimensions.map(({value}) => Math.sign(value.comparison ?? NaN));
  expect(changes).toEqual([1, -1, 0, 1, 1]);
});

test.each([
  ['is forgotten if the phone has left in the middle', false, 0],
  ['counts as whole once the phone has asked for the verdicts', true, 1],
])('an assessment of which one movement was filmed %s', (_, isFinished, count) => {
  const storage = new CloudStorage();
  const assessments = new Assessments(storage);
  const task = assessments.createRecording({
    user_id: USER,
    test_type: 'FULL_SQUAT',
    test_sub_type: 'Any',
    camera_aspect: 'R',
  });
  storage.objects.set(`${task.repetition_uuid}.mp4`, {
    bytes: new Uint8Array(1),
    contentType: undefined,
  });
  // This stamps the upload time, so it has to come before the clock is moved.
  assessments.updateRecording({...task, stage: 'UPLOADED'});
  // One minute exceeds the 15 seconds of analysis, so the one-byte film counts as successful and
  // only the request for verdicts differs between the two cases.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 60_000);
  if (isFinished) {
    assessments.getStatus(USER);
  }
  assessments.close(USER);
  expect(assessments.getResults(USER, MEDIA)).toHaveLength(count);
});

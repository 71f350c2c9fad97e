import {type Call, toFields, toList} from '../http.ts';
import {getMediaUrl} from '../media.ts';
import type {World} from '../world.ts';
import {createConfiguration, createRedoConfiguration} from './configuration.ts';

/** What the assessment service does for "METHOD /path". The ids are the rest of the path. */
type AssessmentRoutes = Record<string, (call: Call, ...ids: string[]) => unknown>;

const getMediaAddress = (call: Call): string => getMediaUrl(call, 'assessment');

/** Every set of every test, as "FULL_SQUAT_Any_R". */
export const listSets = (): string[] =>
  createConfiguration('', ['SINGLE_LEG_SQUAT', 'CMJ']).flatMap(({testKey, sets}) =>
    sets.map(({side, cameraAspect}) => `${testKey}_${side}_${cameraAspect}`),
  );

export const createAssessmentRoutes = ({assessments}: World): AssessmentRoutes => ({
  'POST /application-assessment-config/assessment-config': call =>
    createConfiguration(getMediaAddress(call), toList(toFields(call.body).additionalTests)),

  'POST /application-assessment-config/assessment-redo-config': call => {
    const {userId, skippedTests} = toFields(call.body);
    return createRedoConfiguration(
      getMediaAddress(call),
      (testKey, set) =>
        !toList(skippedTests).includes(testKey) &&
        assessments.hasFailed(String(userId), testKey, set),
    );
  },

  'POST /mobile-pipeline/create': ({body}) => assessments.createRecording(toFields(body)),

  'POST /mobile-pipeline/update': ({body}) => assessments.updateRecording(toFields(body)),

  'GET /mobile-pipeline/get-assessment-status': (_, userId = '') => assessments.getStatus(userId),

  'GET /mobile-pipeline/battery-status': (_, userId = '') => assessments.conclude(userId),

  'GET /mobile-pipeline/close-battery': (_, userId = '') => {
    assessments.close(userId);
    return {};
  },

  'GET /assessment-results/get-battery-results': (call, userId = '') =>
    assessments.getLatestResult(userId, getMediaAddress(call)),

  'GET /assessment-results/get-battery-comparison-results': (call, battery = '', other = '') =>
    assessments.compare(battery, other, getMediaAddress(call)),

  'GET /assessment-results/many': (call, userId = '') =>
    assessments.getResults(userId, getMediaAddress(call)),
});

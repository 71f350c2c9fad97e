import type {MobileTask, MobileTaskRequest} from './mobileTask';
import {BELOW_500, VexaApiService} from './VexaApiService';

// Every request to the assessment service. Whoever asks reads the answer with its schema.

/** For requests that are made again when they have failed. */
const WITH_RETRIES = {...BELOW_500, isRepeated: true};

/** Asks for the results at an address, and for the pictures that they name. */
const getResults = (path: readonly string[], options = BELOW_500): Promise<unknown> =>
  VexaApiService.requestWithAssetLoaderMiddleware(() =>
    VexaApiService.get(toPath('assessment-results', ...path), options),
  );

const toPath = (...parts: string[]): string => `/${parts.map(encodeURIComponent).join('/')}`;

export const createRecording = (task: MobileTaskRequest): Promise<unknown> =>
  VexaApiService.post('/mobile-pipeline/create', {...task}, WITH_RETRIES);

export const updateRecording = (task: MobileTask): Promise<unknown> =>
  VexaApiService.post('/mobile-pipeline/update', {...task}, WITH_RETRIES);

/**
 * What to film: the tests that everybody does, and the additional ones. `FlowHandler` reports a failure
 * itself, unless a newer answer has come.
 */
export const getAssessmentConfig = (additionalTests: readonly string[] = []): Promise<unknown> =>
  VexaApiService.post(
    '/application-assessment-config/assessment-config',
    additionalTests.length > 0 ? {additionalTests: [...additionalTests]} : {},
    {isRepeated: true},
  );

/** What to film again. */
export const getRedoAssessmentConfig = (
  userId: string,
  skippedTests: readonly string[] = [],
): Promise<unknown> =>
  VexaApiService.post(
    '/application-assessment-config/assessment-redo-config',
    {userId, skippedTests: [...skippedTests]},
    BELOW_500,
  );

export const getAssessmentStatus = (userId: string): Promise<unknown> =>
  VexaApiService.get(toPath('mobile-pipeline', 'get-assessment-status', userId), BELOW_500);

/** Ends the analysis: every recording that is still processing has failed. */
export const failAllProcessingSets = (userId: string): Promise<unknown> =>
  VexaApiService.get(toPath('mobile-pipeline', 'battery-status', userId));

/** Of the latest assessment. */
export const getAssessmentResults = (userId: string): Promise<unknown> =>
  getResults(['get-battery-results', userId]);

/** The first assessment, compared with the other one. Its scores can be read without the comparison. */
export const getAssessmentComparisonResults = (
  battery: string,
  otherBattery: string,
): Promise<unknown> =>
  getResults(['get-battery-comparison-results', battery, otherBattery], WITH_RETRIES);

/** Of all assessments, newest first. */
export const getManyAssessmentResults = (userId: string): Promise<unknown> =>
  getResults(['many', userId]);

/** Discards an assessment that was left unfinished. */
export const closeOpenAssessment = (userId: string): Promise<unknown> =>
  VexaApiService.get(toPath('mobile-pipeline', 'close-battery', userId), {isRepeated: true});

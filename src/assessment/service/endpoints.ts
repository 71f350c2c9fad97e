import {Status} from '../constants/vocabulary';
import type {MobileTask, MobileTaskRequest} from './mobileTask';
import {BELOW_500, type RequestOptions, VexaApiService} from './VexaApiService';

// Every request to the assessment service. Whoever asks reads the answer with its schema.

/** For requests that are made again when they have failed. */
const WITH_RETRIES = {...BELOW_500, isRepeated: true};

/** Whatever needs the verdicts or the results may take as long as an analysis. ms */
const ANALYSIS_TIMEOUT = 180_000;
/** Reading all earlier results also takes its time. ms */
const RESULT_LIST_TIMEOUT = 60_000;

/** Asks for the results at an address, and for the pictures that they name. */
const getResults = (path: readonly string[], options: RequestOptions): Promise<unknown> =>
  VexaApiService.requestWithAssetLoaderMiddleware(() =>
    VexaApiService.get(toPath('assessment-results', ...path), {...options, hasFindings: true}),
  );

const toPath = (...parts: string[]): string => `/${parts.map(encodeURIComponent).join('/')}`;

export const createRecording = (task: MobileTaskRequest): Promise<unknown> =>
  VexaApiService.post('/mobile-pipeline/create', {...task}, WITH_RETRIES);

/** No recording is analysed before the service has taken its "UPLOADED", so a refusal of that is a failure. */
export const updateRecording = (task: MobileTask): Promise<unknown> =>
  VexaApiService.post(
    '/mobile-pipeline/update',
    {...task},
    task.stage === Status.UPLOADED ? {isRepeated: true} : WITH_RETRIES,
  );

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
    {...WITH_RETRIES, timeout: ANALYSIS_TIMEOUT},
  );

export const getAssessmentStatus = (userId: string): Promise<unknown> =>
  VexaApiService.get(toPath('mobile-pipeline', 'get-assessment-status', userId), BELOW_500);

/** Ends the analysis: every recording that is still processing has failed. */
export const failAllProcessingSets = (userId: string): Promise<unknown> =>
  VexaApiService.get(toPath('mobile-pipeline', 'battery-status', userId), {
    isRepeated: true,
    timeout: ANALYSIS_TIMEOUT,
  });

/** Of the latest assessment. */
export const getAssessmentResults = (userId: string): Promise<unknown> =>
  getResults(['get-battery-results', userId], {...WITH_RETRIES, timeout: ANALYSIS_TIMEOUT});

/**
 * The first assessment, compared with the other one. Its scores can be read without the comparison. The phone has
 * its pictures already, or can't get them.
 */
export const getAssessmentComparisonResults = (
  battery: string,
  otherBattery: string,
): Promise<unknown> =>
  VexaApiService.get(
    toPath('assessment-results', 'get-battery-comparison-results', battery, otherBattery),
    {...WITH_RETRIES, hasFindings: true},
  );

/** Of all assessments, newest first. */
export const getManyAssessmentResults = (userId: string, isRepeated = false): Promise<unknown> =>
  getResults(['many', userId], {...BELOW_500, isRepeated, timeout: RESULT_LIST_TIMEOUT});

/** Discards an assessment that was left unfinished. */
export const closeOpenAssessment = (userId: string): Promise<unknown> =>
  VexaApiService.get(toPath('mobile-pipeline', 'close-battery', userId), {isRepeated: true});

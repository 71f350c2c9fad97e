import {AsyncStorage} from '@/services/storage/AsyncStorage';

/** Where the phone's key-value store holds the state of the running assessment. */
export const APP_RECOVERY_KEYS = {
  VEXA_FLOW_PART: 'vexaFlowPart',
  VEXA_TEST_KEY_ARRAY: 'vexaTestKeyArray',
  VEXA_ASSESSMENT_DONE: 'vexaAssessmentDone',
  VEXA_ASSESSMENT_PROGRESS: 'vexaAssessmentProgress',
  /** Never written; removed with the others. */
  VEXA_ASSESSMENT_STATUS_INITIAL_STATES: 'vexaAssessmentStatusInitialStates',
} as const;

/**
 * Notes on the phone how far an assessment has come. Every assessment begins anew, so nothing is read
 * back. Nobody waits for the notes.
 */
export const VexaRecoveryService = {
  /** By test key. */
  setAssessmentProgress: (progress: object): Promise<void> =>
    AsyncStorage.set(APP_RECOVERY_KEYS.VEXA_ASSESSMENT_PROGRESS, progress),

  setFlowPart: (flowPart: string): Promise<void> =>
    AsyncStorage.set(APP_RECOVERY_KEYS.VEXA_FLOW_PART, flowPart),

  /** In the order in which the tests were started. */
  setTestKeyArray: (testKeys: readonly string[]): Promise<void> =>
    AsyncStorage.set(APP_RECOVERY_KEYS.VEXA_TEST_KEY_ARRAY, testKeys),

  setAssessmentDone: (isDone: boolean): Promise<void> =>
    AsyncStorage.set(APP_RECOVERY_KEYS.VEXA_ASSESSMENT_DONE, isDone),

  /** Both are asked for at once, so that no `clear` comes in between. The storage keeps their order. */
  async updateAssessmentProgressData(progress: object, testKeys: readonly string[]): Promise<void> {
    await Promise.all([
      VexaRecoveryService.setAssessmentProgress(progress),
      VexaRecoveryService.setTestKeyArray(testKeys),
    ]);
  },

  clear: (): Promise<void> => AsyncStorage.multiRemove(Object.values(APP_RECOVERY_KEYS)),
};

import type {AssessmentSetConfig, AssessmentTestConfig} from '../configuration/assessmentConfig';
import {Status} from '../constants/vocabulary';

/** One recording of a test. */
export interface SetProgress {
  /** From where the body is filmed: "R", "F" or "L". */
  cameraAspect: string;
  /** Which side of the body is tested: "L", "R" or "Any". */
  side: string;
  icon?: string;
  /** Takes the icon's place when the user has skipped the test. */
  skippedIcon?: string;
  /** The file on this phone. */
  internalRecordingPath: string | null;
  /** The uploaded file's name in the storage. */
  externalRecordingPath: string | null;
  /** The service's id of the recording. */
  setId: string | null;
  /** How far the filming is. */
  stage: Status;
  /** The service's verdict. */
  status: Status;
}

export interface TestProgress {
  testKey: string;
  testName: string;
  /** The service's id, which all sets of the test share. */
  testId: string | null;
  isSkipped: boolean;
  /** How far the filming is. */
  stage: Status;
  /** The service's verdict, after the filming. */
  status: Status;
  sets: SetProgress[];
}

/** By test key. */
export type TestProgressMap = Record<string, TestProgress>;

/** What the record takes over from a test's configuration. */
export type TestOutline = Pick<AssessmentTestConfig, 'testKey' | 'testName'> & {
  sets: Pick<AssessmentSetConfig, 'cameraAspect' | 'side' | 'icon' | 'skippedIcon'>[];
};

export const createTestProgress = ({testKey, testName, sets}: TestOutline): TestProgress => ({
  testKey,
  testName,
  testId: null,
  isSkipped: false,
  stage: Status.NONE,
  status: Status.NONE,
  sets: sets.map(({cameraAspect, side, icon, skippedIcon}) => ({
    cameraAspect,
    side,
    icon,
    skippedIcon,
    internalRecordingPath: null,
    externalRecordingPath: null,
    setId: null,
    stage: Status.NONE,
    status: Status.NONE,
  })),
});

/** Names a set within its test, as the service does. */
export const getSetKey = ({
  side,
  cameraAspect,
}: Pick<SetProgress, 'side' | 'cameraAspect'>): string => `${side}_${cameraAspect}`;

import {makeReactive} from '@/utils/makeReactive';
import {mapValues} from '@/utils/mapValues';
import {type ProgressTemplate, supported_tests_order} from '../constants/progressTemplates';
import {FLOW_PARTS} from '../flow/flowParts';
import {
  createTestProgress,
  type TestProgress,
  type TestProgressMap,
} from '../progress/testProgress';
import type {GivenUserDetails} from '../progress/userDetails';
import type {UserDetails} from '../service/mobileTask';

/** Paths of films on the phone, by test key, side and camera aspect: "FULL_SQUAT_Any_R". */
type DeviceVideos = Readonly<Record<string, string | undefined>>;

interface User {
  userId: string;
  userDetails: GivenUserDetails;
}

interface DeviceVideosChoice {
  useVideosFromDevice: boolean;
  videosPaths: DeviceVideos;
  /** The first choice serves both passes, until the tester chooses others for the redo. */
  step: 'INITIAL' | 'REDO';
}

/** What testers change of the assessment. */
interface Assessment {
  /** Whom the app has named. */
  readonly visitor: User | null;
  readonly flowHandler: {setCurrentFlowPart(flowPart: FLOW_PARTS): void};
  readonly assessmentStatusManager: {readonly isRedo: boolean};
  readonly assessmentProgress: {
    userId: string | null;
    userDetails: UserDetails | null;
    readonly testKeyArray: readonly string[];
    initAssessmentProgress(): void;
    setAssessmentData(progress: TestProgressMap, testKeys: string[]): void;
    getSetSideAspectAsKey(testKey: string, setIndex: number): string | undefined;
  };
  setUserInformation(userId: string, details: GivenUserDetails): void;
}

/** Lets testers run the assessment with films of their own, without any upload, or from its middle. */
export class VexaQaModeManager {
  /** Nothing is uploaded. */
  mocked = false;
  useDeviceVideos = false;
  initialDeviceVideos: DeviceVideos | null = null;
  redoDeviceVideos: DeviceVideos | null = null;

  constructor(private readonly root: Assessment) {
    makeReactive(this, {
      untracked: store => [store.root],
      byReference: store => [store.initialDeviceVideos, store.redoDeviceVideos],
    });
  }

  get isMocked(): boolean {
    return this.mocked;
  }

  /** Back to how everybody uses the assessment. */
  reset(): void {
    this.mocked = false;
    this.useDeviceVideos = false;
    this.initialDeviceVideos = null;
    this.redoDeviceVideos = null;
    const {assessmentProgress, flowHandler, visitor} = this.root;
    assessmentProgress.initAssessmentProgress();
    assessmentProgress.userId = null;
    assessmentProgress.userDetails = null;
    // The tester may go on as the person who is signed in.
    if (visitor) {
      this.setUser(visitor);
    }
    flowHandler.setCurrentFlowPart(FLOW_PARTS.PRE_ASSESSMENT);
  }

  setIsMocked(): void {
    this.mocked = true;
  }

  setDeviceVideos({useVideosFromDevice, videosPaths, step}: DeviceVideosChoice): void {
    this.useDeviceVideos = useVideosFromDevice;
    if (!useVideosFromDevice) {
      return;
    }
    this.redoDeviceVideos = videosPaths;
    if (step === 'INITIAL') {
      this.initialDeviceVideos = videosPaths;
    }
  }

  setUser({userId, userDetails}: User): void {
    this.root.setUserInformation(userId, userDetails);
  }

  /** The film that takes the place of the camera's, if the tester has chosen one for the set. */
  getVideoPath(testKey: string, setIndex: number): string | null {
    if (!this.useDeviceVideos) {
      return null;
    }
    const {assessmentProgress, assessmentStatusManager} = this.root;
    const videos = assessmentStatusManager.isRedo
      ? this.redoDeviceVideos
      : this.initialDeviceVideos;
    const set = assessmentProgress.getSetSideAspectAsKey(testKey, setIndex);
    return videos?.[`${testKey}_${set}`] ?? null;
  }

  /** As if these tests had been done. */
  setAssessmentProgress(tests: Readonly<Record<string, ProgressTemplate>>): void {
    const {assessmentProgress} = this.root;
    const {testKeyArray} = assessmentProgress;
    const added = supported_tests_order.filter(key => tests[key] && !testKeyArray.includes(key));
    assessmentProgress.setAssessmentData(mapValues(tests, toProgress), [...testKeyArray, ...added]);
  }

  setFlowPart(flowPart: FLOW_PARTS): void {
    this.root.flowHandler.setCurrentFlowPart(flowPart);
  }
}

const toProgress = (template: ProgressTemplate): TestProgress => {
  const {sets, ...test} = createTestProgress(template);
  return {
    ...test,
    ...template,
    sets: sets.map((set, index) => ({...set, ...template.sets[index]})),
  };
};

import {settle, testWorld} from '@simulator/testing/testWorld';
import {additionalTestsProgress, defaultAssessmentProgress} from '../constants/progressTemplates';
import {Status} from '../constants/vocabulary';
import {VexaRootStore} from './VexaRootStore';

testWorld.renewForEachTest();
beforeEach(() => jest.spyOn(console, 'warn').mockImplementation(() => {}));

const NORA = {activity_level: 'LOW', gender: 'female', height: 168, weight: 61};
const SOMEBODY = {activity_level: 'HIGH', gender: 'male', height: 180, weight: 80};

test('a tester is assessed as somebody else until they begin anew', async () => {
  const {init, assessmentProgress, vexaQaModeManager: qaMode} = new VexaRootStore();
  init('1001', NORA);
  qaMode.setIsMocked();
  qaMode.setUser({userId: '7', userDetails: SOMEBODY});
  expect([assessmentProgress.userId, assessmentProgress.userDetails?.gender]).toEqual(['7', 'M']);
  qaMode.reset();
  expect([assessmentProgress.userId, assessmentProgress.userDetails?.gender]).toEqual([
    '1001',
    'F',
  ]);
  expect(qaMode.isMocked).toBe(false);
  await settle();
});

test('films from the phone take the place of the camera, others in the redo', () => {
  const {assessmentStatusManager, vexaQaModeManager: qaMode} = new VexaRootStore();
  qaMode.setAssessmentProgress(defaultAssessmentProgress);
  const getVideos = () => [0, 1].map(index => qaMode.getVideoPath('FULL_SQUAT', index));
  const first = {FULL_SQUAT_Any_R: '/first.mp4'};
  qaMode.setDeviceVideos({useVideosFromDevice: true, videosPaths: first, step: 'INITIAL'});
  expect(getVideos()).toEqual(['/first.mp4', null]);
  assessmentStatusManager.setRedo();
  expect(getVideos()).toEqual(['/first.mp4', null]);
  const second = {...first, FULL_SQUAT_Any_F: '/second.mp4'};
  qaMode.setDeviceVideos({useVideosFromDevice: true, videosPaths: second, step: 'REDO'});
  expect(getVideos()).toEqual(['/first.mp4', '/second.mp4']);
  assessmentStatusManager.setRedo(false);
  expect(getVideos()).toEqual(['/first.mp4', null]);
  qaMode.setDeviceVideos({useVideosFromDevice: false, videosPaths: {}, step: 'INITIAL'});
  expect(getVideos()).toEqual([null, null]);
});

test('tests that a tester takes for done stand in the order in which they are done', () => {
  const {assessmentProgress, vexaQaModeManager: qaMode} = new VexaRootStore();
  qaMode.setAssessmentProgress({
    CMJ: {...additionalTestsProgress.CMJ, isSkipped: true},
    FULL_SQUAT: defaultAssessmentProgress.FULL_SQUAT,
  });
  expect(assessmentProgress.testKeyArray).toEqual(['FULL_SQUAT', 'CMJ']);
  expect(assessmentProgress.getSkippedTests()).toEqual(['CMJ']);
  expect(assessmentProgress.assessmentProgress.CMJ?.sets[0]).toMatchObject({
    side: 'Any',
    setId: null,
    stage: Status.NONE,
  });
});

/*
 * Drives the testers' wizard through its button titles and checks what ends up in the shared root
 * store. Each test gets a fresh render and a store initialised for user 1009, so it has to walk
 * from the first step on. The cases cover a made-up user, films picked from the device, and a
 * start after the recordings.
 */
import {testWorld} from '@simulator/testing/testWorld';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {mediaPicker} from '@/platform/mediaPicker';
import {instanceOfVexaRootStore} from '../../rootStore/useVexaRootStore';
import {QAModeScreen} from './QAModeScreen';

const {init, assessmentProgress, flowHandler, vexaQaModeManager: qaMode} = instanceOfVexaRootStore;
const NORA = {activity_level: 'LOW', gender: 'female', height: 168, weight: 61};

const onSubmit = jest.fn();
const qaSetActivityLevel = jest.fn();

testWorld.renewForEachTest();
beforeEach(async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  onSubmit.mockClear();
  init('1009', NORA);
  await render(
    <QAModeScreen {...{onSubmit, qaSetActivityLevel}} userDetails={NORA} userId="1009" />,
  );
});

const press = async (...titles: string[]) => {
  for (const title of titles) {
    await fireEvent.press(screen.getByText(title));
  }
};
/**
 * `getByRole` throws when no selected button has that name, so a miss fails the test right here
 * instead of returning false.
 */
const isOn = (title: string) => screen.getByRole('button', {name: title, selected: true}) !== null;

test('a tester is assessed as an active man, and after a reset as themselves again', async () => {
  await press('Submit Env to Use', 'Manual user details', 'male', 'User ActivityLevel is High');
  // An emptied field is submitted as `Number('')`, which is 0, and the untouched height prompt as
  // NaN. The expectation below shows 70 and 170 in their place.
  await fireEvent.changeText(screen.getByLabelText('User weight'), '');
  await press('Submit User details');
  expect(qaSetActivityLevel).toHaveBeenCalledWith('HIGH');
  expect([assessmentProgress.userId, assessmentProgress.userDetails]).toEqual([
    'Enter User Id',
    {activity_level: 'HIGH', gender: 'M', height: 170, weight: 70},
  ]);
  // The button is disabled for a made-up user, so this press changes nothing and PRE stays
  // selected.
  await press('POST');
  expect(isOn('PRE')).toBe(true);
  await press('RESET', 'Submit Env to Use', 'Continue', 'RECOVER', 'Submit Flow Part');
  expect(onSubmit).toHaveBeenCalledTimes(1);
  expect(assessmentProgress.userId).toBe('1009');
});

test('films from the phone are chosen for the first pass, then for the redo', async () => {
  const pickVideo = jest
    .spyOn(mediaPicker, 'pickVideo')
    .mockResolvedValueOnce('/films/front.v1.mp4');
  await press('Submit Env to Use', 'Continue', 'Submit Flow Part', 'Use Videos From device');
  await press('S:Any A:F');
  // A failed pick must leave the earlier film in place, which is why its name is still expected
  // afterwards.
  pickVideo.mockRejectedValueOnce(new Error('No video was picked'));
  await press('S:Any A:F');
  expect(screen.getByText('front.v1')).toBeTruthy();
  // With device films the first submit only leads to the redo round; the second one ends the
  // wizard.
  await press('Submit initial assessment videos');
  expect(onSubmit).not.toHaveBeenCalled();
  pickVideo.mockResolvedValueOnce('/films/again.mp4');
  await press('S:Any A:F', 'Submit Start from Pre Assessment');
  expect(onSubmit).toHaveBeenCalledTimes(1);
  expect([qaMode.initialDeviceVideos, qaMode.redoDeviceVideos]).toEqual([
    {FULL_SQUAT_Any_F: '/films/front.v1.mp4'},
    {FULL_SQUAT_Any_F: '/films/again.mp4'},
  ]);
});

test('the analysis begins with the tests that count as done', async () => {
  await press('Submit Env to Use', 'Continue', 'POST', 'Submit Flow Part', 'FULL_SQUAT');
  for (const button of screen.getAllByText(' Skipped')) {
    await fireEvent.press(button);
  }
  // Taking the test out and putting it back restores the plain template and so clears its skipped
  // mark. That leaves SHOULDER_ROTATION as the only skipped test.
  await press('TRUNK_FORWARD_FLEXION', 'TRUNK_FORWARD_FLEXION');
  await press('Submit Start from Post Assessment');
  expect(onSubmit).toHaveBeenCalledTimes(1);
  expect(flowHandler.currentFlowPart).toBe('POST_ASSESSMENT');
  expect(assessmentProgress.testKeyArray).toEqual(['SHOULDER_ROTATION', 'TRUNK_FORWARD_FLEXION']);
  expect(assessmentProgress.getSkippedTests()).toEqual(['SHOULDER_ROTATION']);
});

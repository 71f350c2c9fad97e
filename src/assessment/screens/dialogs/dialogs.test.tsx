import {passTime} from '@simulator/testing/passTime';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {VexaAnalytics} from '../../analytics/VexaAnalytics';
import {VexaAnalyticScreens} from '../../analytics/vocabulary';
import {AssessmentExitDialog, skipAssessmentContent} from '.';

beforeEach(() => jest.useFakeTimers());
afterEach(() => VexaAnalytics.init({sendEvent: () => {}}));

test('each answer to "skip the scan?" reaches the page and then the reports', async () => {
  const happened: unknown[] = [];
  VexaAnalytics.init({sendEvent: (name, properties) => happened.push([name, properties])});
  await render(
    <AssessmentExitDialog
      content={skipAssessmentContent}
      isVisible
      onClose={() => happened.push('stay')}
      onExit={() => happened.push('leave')}
      screenName={VexaAnalyticScreens.onboardingDress}
    />,
  );
  await passTime(400);
  for (const answer of ['Skip', 'Cancel']) {
    await fireEvent.press(screen.getByText(answer));
  }
  await fireEvent.press(screen.getByRole('button', {name: 'Close'}));
  const report = (answer: string) => ['znt_exit', {screen: 'onboarding_dress', answer}];
  expect(happened).toEqual(['leave', report('Yes'), 'stay', report('Cancel'), 'stay', report('X')]);
});

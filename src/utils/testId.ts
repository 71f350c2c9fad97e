import {phone} from '@/platform/phone';
import {settings} from '@/platform/settings';

/**
 * The properties by which test automation finds a control, to be spread onto it. Its tools read the
 * accessibility label on Android and the test id on iOS. Only in builds made for them: elsewhere a
 * control's label belongs to people who listen to the screen.
 */
export function testId(id?: string, isAutomationBuild = settings.AUTOMATION_MODE === 'true') {
  if (!id) {
    return {};
  }
  if (!isAutomationBuild) {
    return {testID: id};
  }
  return phone.os === 'android'
    ? {accessible: true, accessibilityLabel: id}
    : {accessible: false, testID: id};
}

/** A value that only test automation reads. Without the second property, TalkBack would say it. */
export const testValue = (text: string | undefined) =>
  ({accessibilityValue: {text}, importantForAccessibility: 'no'}) as const;

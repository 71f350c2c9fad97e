import {phone} from '@/platform/phone';
import {settings} from '@/platform/settings';

/** Whether the build was made for test automation. */
export const isAutomationBuild = (): boolean => settings.AUTOMATION_MODE === 'true';

/**
 * The properties by which test automation finds a control, to be spread onto it. Its tools read the
 * accessibility label on Android and the test id on iOS. Only in builds made for them: elsewhere a
 * control's label belongs to people who listen to the screen.
 */
export function testId(id?: string, isForAutomation = isAutomationBuild()) {
  if (!id) {
    return {};
  }
  if (!isForAutomation) {
    return {testID: id};
  }
  return phone.os === 'android'
    ? {accessible: true, accessibilityLabel: id}
    : {accessible: false, testID: id};
}

/**
 * The same for a text. VoiceOver would pass over one with the setting for iOS. TalkBack would stop at a text
 * marked as accessible apart from the button that it names, and say the button without its name.
 */
export const textId = (id?: string) => ({
  ...testId(id),
  ...(phone.os === 'ios' && {accessible: true}),
});

/** A value that only test automation reads. Without the second property, TalkBack would say it. */
export const testValue = (text: string | undefined) =>
  ({accessibilityValue: {text}, importantForAccessibility: 'no'}) as const;

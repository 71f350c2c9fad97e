import {device} from '@/platform/device';

/**
 * The properties by which test automation finds a control, to be spread onto it. Android's tools
 * read the accessibility label, those of iOS the test id.
 */
export function testId(id?: string) {
  if (!id) {
    return {};
  }
  return device.os === 'android'
    ? {accessible: true, accessibilityLabel: id}
    : {accessible: false, testID: id};
}

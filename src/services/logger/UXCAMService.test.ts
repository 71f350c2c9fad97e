import {uxcamSdk} from '@/platform/uxcam/index.web';
import {navigationRef} from '@/services/navigation/navigationRef';
import {UXCAMService} from './UXCAMService';

test('a recording that starts over an open page learns its name, by which personal pages are hidden', () => {
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue({key: '1', name: 'OnboardingStack'});
  UXCAMService.init();
  expect(uxcamSdk.calls.at(-1)).toEqual({call: 'tagScreenName', args: ['OnboardingStack']});
});

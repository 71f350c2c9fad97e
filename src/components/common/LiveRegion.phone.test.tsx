import {render} from '@testing-library/react-native';
import {AccessibilityInfo} from 'react-native';
import {phone} from '@/platform/phone';
import {LiveRegion} from './LiveRegion';
import {Text} from './Text';

test('screen readers say what appears in a live region, also on iPhones, which know none', async () => {
  const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions');
  const draw = (text: 'connected' | 'searching_your_sensor') => (
    <>
      <Text>disconnected</Text>
      <LiveRegion testID="live">
        <Text>{text}</Text>
      </LiveRegion>
    </>
  );
  const {getByTestId, rerender} = await render(draw('searching_your_sensor'));
  await rerender(draw('connected'));

  expect(getByTestId('live').props.accessibilityLiveRegion).toBe('polite');
  const said = announce.mock.calls.map(([text]) => text);
  expect(said).toEqual(phone.os === 'ios' ? ['Searching your sensor', 'Connected'] : []);
});

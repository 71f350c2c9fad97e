import {createNavigationContainerRef, NavigationContainer} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {act, render, screen} from '@testing-library/react-native';
import {useState} from 'react';
import {AccessibilityInfo} from 'react-native';
import type {TextKey} from '@/i18n/i18n';
import {phone} from '@/platform/phone';
import {LiveRegion} from './LiveRegion';
import {Text} from './Text';

const Stack = createTestStack();
const navigation = createNavigationContainerRef();
let show: (text: TextKey) => void;

function Pairing() {
  const [text, setText] = useState<TextKey>('searching_your_sensor');
  show = setText;
  return (
    <>
      <Text>disconnected</Text>
      <LiveRegion testID="live">
        <Text>{text}</Text>
      </LiveRegion>
    </>
  );
}

test('iPhones, which know no live regions, say what appears in those of the page in front', async () => {
  const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions');
  await render(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator>
        <Stack.Screen component={Pairing} name="Pairing" />
        <Stack.Screen name="Overview">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await act(() => show('connected'));
  expect(screen.getByTestId('live').props.accessibilityLiveRegion).toBe('polite');

  await act(() => navigation.navigate('Overview'));
  await act(() => show('calibrating'));
  const said = announce.mock.calls.map(([text]) => text);
  expect(said).toEqual(phone.os === 'ios' ? ['Searching your sensor', 'Connected'] : []);
});

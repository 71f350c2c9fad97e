import {NavigationContainer} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {passTime} from '@simulator/testing/passTime';
import {testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Text} from 'react-native';
import {SheetLayer} from '@/components/dialogs/sheetLayer/SheetLayer';
import {BluetoothService} from '@/device/BluetoothService';
import {type PhoneSwitches, simulatedPhone} from '@/platform/simulatedPhone';
import {Analytics} from '@/services/analytics/Analytics';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import {useBleErrorDialogs} from './useBleErrorDialogs';

testWorld.renewForEachTest();
afterEach(() => BluetoothService.stop());

const Stack = createTestStack();

const search = jest.fn();
const continuePairing = jest.fn(async () => {});

function Page({route}: {route: {params?: {continuesByItself?: boolean}}}) {
  const {connectionErrorDialog, checkPermissionsWithHandledDialog} = useBleErrorDialogs(
    BluetoothService.checkAllRequirements,
    route.params?.continuesByItself ? continuePairing : undefined,
  );
  return (
    <>
      <Text onPress={() => checkPermissionsWithHandledDialog(search, 'options')}>Search</Text>
      {connectionErrorDialog}
    </>
  );
}

const openPage = async (phone: Partial<PhoneSwitches>, continuesByItself = false) => {
  ModalQueueService.clear();
  search.mockClear();
  simulatedPhone.turn(phone);
  await render(
    <SheetLayer>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen component={Page} initialParams={{continuesByItself}} name="Page" />
        </Stack.Navigator>
      </NavigationContainer>
    </SheetLayer>,
  );
  await fireEvent.press(screen.getByText('Search'));
  await passTime(1000);
};

const android = {os: 'android', systemVersion: '14'} as const;

test.each([
  [{os: 'ios', grantsPermissions: false}, 'Allow', 'settings:app'],
  [{os: 'ios', bluetooth: 'PoweredOff'}, 'Turn on', 'App-Prefs:Bluetooth'],
  [{...android, grantsPermissions: false}, 'Allow', 'settings:location'],
  [{...android, isLocationOn: false}, 'Turn on', 'settings:location'],
] as const)('on a phone with %j, "%s" opens %s', async (phone, button, page) => {
  const sendEvent = jest.spyOn(Analytics, 'sendEvent').mockResolvedValue();
  await openPage(phone);
  await fireEvent.press(screen.getByRole('button', {name: button}));
  await passTime(1000);
  expect(simulatedPhone.switches.openedLink).toBe(page);
  expect(search).not.toHaveBeenCalled();
  expect(screen.queryByRole('button', {name: button})).toBeNull();
  expect(sendEvent.mock.calls.map(([event]) => event)).toEqual([
    'popup_shown',
    'popup_main_cta_tapped',
  ]);
});

test('Android switches Bluetooth on for the user, unless the page does more', async () => {
  await openPage({...android, bluetooth: 'PoweredOff'});
  await fireEvent.press(screen.getByRole('button', {name: 'Turn on'}));
  await passTime(1000);
  expect(simulatedPhone.switches.bluetooth).toBe('PoweredOn');

  await openPage({...android, bluetooth: 'PoweredOff'}, true);
  await fireEvent.press(screen.getByRole('button', {name: 'Turn on'}));
  expect(continuePairing).toHaveBeenCalled();
  expect(simulatedPhone.switches.bluetooth).toBe('PoweredOff');
});

test('the dialog goes when the user switches Bluetooth on without it', async () => {
  await openPage({os: 'ios', bluetooth: 'PoweredOff'});
  expect(screen.getByText('Turn on Bluetooth services')).toBeOnTheScreen();
  await act(() => simulatedPhone.turn({bluetooth: 'PoweredOn'}));
  await passTime(1000);
  expect(screen.queryByText('Turn on Bluetooth services')).toBeNull();
  expect(search).not.toHaveBeenCalled();
});

test('a search begins when nothing is missing', async () => {
  await openPage({os: 'ios'});
  expect(search).toHaveBeenCalledWith('options');
});

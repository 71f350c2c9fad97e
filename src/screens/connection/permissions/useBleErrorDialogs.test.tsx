import {NavigationContainer} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {passTime} from '@simulator/testing/passTime';
import {testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {SheetLayer} from '@/components/dialogs/sheetLayer/SheetLayer';
import {BluetoothService} from '@/device/BluetoothService';
import {type PhoneSwitches, simulatedPhone} from '@/platform/simulatedPhone';
import {Analytics} from '@/services/analytics/Analytics';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import {useBleErrorDialogs} from './useBleErrorDialogs';

testWorld.renewForEachTest();
afterEach(() => BluetoothService.stop());

const Stack = createTestStack();

const openPage = async (
  phone: Partial<PhoneSwitches>,
  onBluetoothUnavailable?: () => Promise<void>,
) => {
  ModalQueueService.clear();
  simulatedPhone.turn(phone);
  const search = jest.fn();
  let check = async () => {};
  function Page() {
    const dialogs = useBleErrorDialogs(
      BluetoothService.checkAllRequirements,
      onBluetoothUnavailable,
    );
    check = () => dialogs.checkPermissionsWithHandledDialog(search, 'options');
    return dialogs.connectionErrorDialog;
  }
  await render(
    <SheetLayer>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen component={Page} name="Page" />
        </Stack.Navigator>
      </NavigationContainer>
    </SheetLayer>,
  );
  await act(() => check());
  await passTime(1000);
  return {search};
};

const android = {os: 'android', systemVersion: '14'} as const;

test.each([
  [{os: 'ios', grantsPermissions: false}, 'Allow', 'settings:app'],
  [{os: 'ios', bluetooth: 'PoweredOff'}, 'Turn on', 'App-Prefs:Bluetooth'],
  [{...android, grantsPermissions: false}, 'Allow', 'settings:location'],
  [{...android, isLocationOn: false}, 'Turn on', 'settings:location'],
] as const)('on a phone with %j, "%s" opens %s', async (phone, button, page) => {
  const sendEvent = jest.spyOn(Analytics, 'sendEvent').mockResolvedValue();
  const {search} = await openPage(phone);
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

  const continuePairing = jest.fn(async () => {});
  await openPage({...android, bluetooth: 'PoweredOff'}, continuePairing);
  await fireEvent.press(screen.getByRole('button', {name: 'Turn on'}));
  expect(continuePairing).toHaveBeenCalled();
  expect(simulatedPhone.switches.bluetooth).toBe('PoweredOff');
});

test('a search begins when nothing is missing', async () => {
  const {search} = await openPage({os: 'ios'});
  expect(search).toHaveBeenCalledWith('options');
});

import {settle, testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {useEffect, useEffectEvent} from 'react';
import {simulatedPhone} from '@/platform/simulatedPhone';
import * as systemAlert from '@/platform/systemAlert';
import {Analytics} from '@/services/analytics/Analytics';
import {ApiService} from '@/services/api/ApiService';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import type {PoliciesStore} from '@/stores/policies/PoliciesStore';
import {RootStore} from '@/stores/RootStore';
import type {ConsentDialogNavigation} from './ConsentDialog';
import {useConsentDialog} from './useConsentDialog';

testWorld.renewForEachTest();
beforeEach(() => ModalQueueService.clear());

const TITLE = 'Terms of Use & Privacy Policy Update';
const pass = (ms?: number) => act(() => settle(ms));

const onSuccess = jest.fn();
let showHomeAgain: () => void = () => {};
const navigation: ConsentDialogNavigation = {
  dispatch: jest.fn(),
  getParent: () => undefined,
  addListener: (_: string, listener: (event: never) => void) => {
    showHomeAgain = () => listener({} as never);
    return () => {
      showHomeAgain = () => {};
    };
  },
};

function Home({policiesStore}: {policiesStore: PoliciesStore}) {
  const {dialog, checkPendingConsent} = useConsentDialog({policiesStore, navigation, onSuccess});
  const check = useEffectEvent(checkPendingConsent);
  useEffect(() => void check(), []);
  return dialog;
}

/** Connie has yet to agree to these policies. */
const openHome = async (
  pending = [1, 2, 3],
  prepare: (store: PoliciesStore) => void = () => {},
) => {
  const {policiesStore} = new RootStore();
  await settle();
  const {user} = testWorld.account('connie@example.com');
  testWorld.world.consents.request(user.user_id, pending);
  ApiService.setAuthToken(testWorld.world.tokens.createSession(user.user_id));
  prepare(policiesStore);
  await render(<Home policiesStore={policiesStore} />);
  await pass(300);
  return policiesStore;
};

test('the user reads, agrees, and every decision is sent', async () => {
  const sendEvent = jest.spyOn(Analytics, 'sendEvent').mockResolvedValue();
  const policiesStore = await openHome();
  expect(policiesStore.consentDialogDisplayed).toBe(true);
  expect(sendEvent).toHaveBeenCalledWith('popup_shown', {
    screenName: 'Home',
    popupType: 'consent_dialog',
    policiesCount: 3,
  });

  await fireEvent.press(screen.getByRole('checkbox'));
  await fireEvent.press(screen.getByText('Privacy Policy'));
  await pass(500);
  expect(screen.queryByText(TITLE)).toBeNull();
  expect(navigation.dispatch).toHaveBeenCalledTimes(1);
  await act(async () => showHomeAgain());
  await pass(500);
  expect(screen.getByRole('checkbox', {checked: true})).toBeTruthy();

  await fireEvent.press(screen.getByRole('button', {name: 'Continue'}));
  await pass();
  await pass(500);
  expect(testWorld.count('POST /consent')).toBe(3);
  expect(onSuccess).toHaveBeenCalledTimes(1);
  expect(policiesStore.lastConsentApiResponse).toBeNull();
  expect(screen.queryByText(TITLE)).toBeNull();
});

test('nothing is sent without a network, and a refusal leaves the dialog open', async () => {
  const showSystemAlert = jest.spyOn(systemAlert, 'showSystemAlert').mockReturnValue();
  await openHome();
  const goOn = () => fireEvent.press(screen.getByRole('button', {name: 'Continue'}));
  await goOn();
  await fireEvent.press(screen.getByRole('checkbox'));
  await act(async () => simulatedPhone.turn({network: 'offline'}));
  await goOn();
  await pass();
  expect(showSystemAlert).toHaveBeenCalledTimes(1);
  expect(testWorld.count('POST /consent')).toBe(0);

  await act(async () => simulatedPhone.turn({network: 'online'}));
  testWorld.faults['POST /consent'] = {status: 500};
  await goOn();
  await pass();
  expect(testWorld.count('POST /consent')).toBe(3);
  expect(screen.getByText(TITLE)).toBeTruthy();
});

test.each([
  ['stays while the server is silent', {status: 500}, 1],
  ['goes when the server waits for nothing any more', {}, 0],
])('a dialog of the last run comes back at once and %s', async (_, fault, shown) => {
  testWorld.faults['GET /consent'] = {...fault, delay: 1000};
  const policiesStore = await openHome([], store => {
    store.setConsentDialogDisplayed(true);
    store.setLastConsentApiResponse([{policyId: 1, flow: 'update'}]);
  });
  expect(screen.getByText(TITLE)).toBeTruthy();
  await pass(2000);
  await pass(500);
  expect(screen.queryAllByText(TITLE)).toHaveLength(shown);
  expect(policiesStore.consentDialogDisplayed).toBe(shown === 1);
});

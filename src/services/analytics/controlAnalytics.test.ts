import {AnalyticEvents} from '@/constants/brandAnalytics';
import {changeLanguage} from '@/i18n/i18n';
import {Analytics} from './Analytics';
import * as control from './controlAnalytics';

const sendEvent = jest.spyOn(Analytics, 'sendEvent').mockResolvedValue();

beforeEach(() => sendEvent.mockClear());
afterAll(() => changeLanguage('en'));

test.each([
  [
    'a button by its English label',
    () => control.sendButtonAnalyticEvent('try_again', 'primary_button', {screen: 'Home'}),
    'try_again_tapped',
    {element_type: 'button', button_type: 'primary_button', screenName: 'Home'},
  ],
  [
    'a button with a name and properties of its own',
    () =>
      control.sendButtonAnalyticEvent(
        'Some Label',
        'text_button',
        {type: 'my_event', extraProperties: {element_type: 'card'}},
        true,
      ),
    'my_event',
    {element_type: 'card', button_type: 'text_button'},
  ],
  [
    'a link whose text has no key',
    () => control.sendHyperlinkAnalyticEvent('Call us'),
    'call_us_tapped',
    {element_type: 'hyperlink'},
  ],
  [
    'a header control',
    () => control.sendNavigationControlsAnalyticEvent('back_button'),
    'back_button_tapped',
    {element_type: 'navigation_controls'},
  ],
  [
    'a password field',
    () => control.sendPasswordAnalyticEvent('show', 'Login'),
    'password_show_tapped',
    {element_type: 'password_visibility', screenName: 'Login'},
  ],
  [
    'a dialog that goes',
    () => control.sendModalAnalyticEvent('no_internet', false, undefined, {referrer: 'Home'}),
    'popup_closed',
    {popup_name: 'No internet connection', element_type: 'modal', referrer: 'Home'},
  ],
  [
    'a refused request',
    () => control.sendApiAnalyticEvent('phone_verification_status', 'failed', 'Expired'),
    'phone_verification_status',
    {response_text: 'failed', error_text: 'Expired'},
  ],
  [
    'a popup',
    () => control.sendPopupAnalytics({eventName: 'popup_shown', popupName: 'Update sensor'}),
    AnalyticEvents.popup_shown,
    {popupName: 'Update sensor'},
  ],
])('reports %s', async (_, report, name, properties) => {
  await changeLanguage('es');
  report();
  expect(sendEvent.mock.calls).toEqual([[name, properties]]);
});

test('refuses a button label that the catalogue lacks, also when the event has a name', () => {
  expect(() =>
    control.sendButtonAnalyticEvent('no such key', 'primary_button', {type: 'my_event'}),
  ).toThrow('Dictionary: No such key - no such key');
  expect(sendEvent).not.toHaveBeenCalled();
});

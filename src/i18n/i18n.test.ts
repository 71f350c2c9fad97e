import {act, renderHook} from '@testing-library/react-native';
import {en} from './en';
import {es} from './es';
import {changeLanguage, exists, t} from './i18n';
import {useTranslation} from './useTranslation';

afterEach(() => changeLanguage('en'));

test('a text comes in the shown language, with the English one in a gap', async () => {
  expect(t('next')).toBe('Next');
  expect(t('empty')).toBe('');
  await changeLanguage('es');
  expect(t('next')).toBe('Siguiente');
  expect(t('next', {lng: 'en'})).toBe('Next');
  expect(t('movement_legend_title')).toBe('Improved Movement');
  expect(t('manage_subscription')).toBe('');
  await changeLanguage('fr');
  expect(t('next')).toBe('Next');
});

test("Orvello's own texts replace the common ones, each language for itself", async () => {
  const sentTo = {phone: '+1 415', email: 'ana@example.com '};
  expect(t('order_here')).toBe('Order here');
  expect(t('contact_velmo_support')).toBe('Contact Orvello Support');
  expect(t('verification_code_description', sentTo)).toBe(
    'Enter the code sent via email ana@example.com or text message to: +1 415.',
  );
  await changeLanguage('es');
  expect(t('order_here')).toBe('Ordena aquí');
  expect(t('contact_velmo_support')).toBe('Póngase en contacto con el soporte de Velmo');
  expect(t('verification_code_description', sentTo)).toBe(
    'Ingresa el código enviado vía mensaje de texto a: +1 415',
  );
});

test.each([
  ['en', en],
  ['es', es],
])('Velmo Kindra keeps the common texts in "%s"', (language, common) => {
  jest.isolateModules(() => {
    jest.doMock('@/platform/settings', () => ({settings: {APP_BRAND: 'razareruvad'}}));
    const kindra: typeof import('./i18n') = require('./i18n');
    expect(kindra.i18n.getResourceBundle(language, 'translation')).toMatchObject(common);
  });
});

test('values stand in a text as they are', () => {
  expect(t('welcome', {name: "O'Brien & <b>$t(yes) {{name}}"})).toBe(
    "Welcome O'Brien & <b>$t(yes) {{name}}",
  );
  expect(t('improvement_subtitle2', {vibration: 0, 'less-more': 'less'})).toBe(
    '0 average vibrations less from day 1',
  );
  expect(t('supportTab.common.articleCount', {count: 1})).toBe('1 articles in this collection');
});

test.each([
  ['label.email', true],
  ['support_email.subject', true],
  ["login_can't_verify_number", true],
  ['empty', true],
  ['Vibration', true],
  ['VIBRATION', false],
  ['supportTab', false],
  ['constructor', false],
  ['Note: tap Next.', false],
  ['', false],
])('"%s" has a text: %s', (key, expected) => {
  expect(exists(key)).toBe(expected);
});

test('a key without a text gives the default text', () => {
  expect(t('no_such_key', 'Privacy Policy')).toBe('Privacy Policy');
  expect(t('privacy_policy', 'Another text')).toBe('Privacy Policy');
});

test('components draw again in the new language', async () => {
  const {result} = await renderHook(() => useTranslation().t('next'));
  expect(result.current).toBe('Next');
  await act(() => changeLanguage('es'));
  expect(result.current).toBe('Siguiente');
});

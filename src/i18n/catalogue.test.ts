import {en as orvelloEn} from '@/brands/orvello/i18n/en';
import {es as orvelloEs} from '@/brands/orvello/i18n/es';
import {en} from './en';
import {es} from './es';

/** These are shown in English, or in the common Spanish wording, while the app speaks Spanish. */
const WITHOUT_SPANISH = [
  'schedule_video_call',
  'moving_vs_idle_info_title',
  'moving_vs_idle_info_text',
  'movement_average_info_title',
  'movement_average_info_text',
  'movement_improvement_info_title',
  'movement_improvement_info_text',
  'movement_legend_title',
  'verification_code_description',
  'verification_was_sent_subtitle',
  'contact_velmo_support',
  'daily_average_text',
];

/** Names, numbers and words that both languages share. */
const SAME_IN_BOTH = [
  'no',
  'empty',
  'error',
  'SitStand',
  'settings_velmo_health_app',
  'schedule_now',
  'support_phone',
  'znt_support_phone',
  'znt_support_phone_greece',
  'playlist_order',
  'label.email',
  'placeholder.country',
  'placeholder.phone',
  'placeholder.email_phone',
  'contact_customer_support_formatted_number',
  'contact_customer_support_number',
];

/** Shown in Orvello only. */
const NAMING_ORVELLO = ['login_login_with_orvello', 'settings_rate_us_amazon'];

/** Shown as nothing in Spanish. */
const EMPTY_IN_SPANISH = ['manage_subscription', 'manage_subscription_desc'];

type Texts = Record<string, string>;
const placeholders = (text: string) => (text.match(/{{.*?}}/g) ?? []).sort();
const rows = (english: Texts, spanish: Texts) =>
  Object.entries(english).map(([key, text]) => ({key, english: text, spanish: spanish[key]}));

const allRows = [...rows(en, es), ...rows(orvelloEn, orvelloEs)];
const translated = allRows.filter(row => row.spanish !== undefined);

test('every text has its Spanish one', () => {
  expect(allRows.filter(row => row.spanish === undefined).map(row => row.key)).toEqual(
    WITHOUT_SPANISH,
  );
  expect(translated.filter(row => row.english && !row.spanish).map(row => row.key)).toEqual(
    EMPTY_IN_SPANISH,
  );
});

test('no Spanish text is the English one copied', () => {
  expect(translated.filter(row => row.spanish === row.english).map(row => row.key)).toEqual(
    SAME_IN_BOTH,
  );
});

test.each([en, es])('the common texts, which Velmo Kindra shows, name no other brand', common => {
  const naming = Object.entries(common).filter(([, text]) => /orvello/i.test(text));
  expect(naming.map(([key]) => key)).toEqual(NAMING_ORVELLO);
});

test('both languages fill the same placeholders', () => {
  for (const {key, english, spanish = ''} of translated) {
    expect([key, placeholders(spanish)]).toEqual([key, placeholders(english)]);
  }
});

test.each([
  orvelloEn.contact_customer_support_formatted_number,
  orvelloEn.contact_customer_support_number,
  en.schedule_now,
  en.support_phone,
  en.znt_support_phone,
  en.znt_support_phone_greece,
])('"%s" can be dialled', text => {
  expect(text.replace(/[^+,\d]/g, '')).toMatch(/^\+\d{11,12}$/);
});

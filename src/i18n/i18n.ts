import i18next from 'i18next';
import {en as orvelloEn} from '@/brands/orvello/i18n/en';
import {es as orvelloEs} from '@/brands/orvello/i18n/es';
import {IS_KINDRA} from '@/constants/appConstants';
import type {AppLanguage} from '@/utils/languages';
import {en} from './en';
import {es} from './es';

export type TextKey = keyof typeof en | keyof typeof orvelloEn;

/**
 * Properties that name texts of the catalogue. With the flag set they are the texts themselves:
 * `KeyOrText<'title', 'isTitleTranslated'>`.
 */
export type KeyOrText<Names extends string, Flag extends string> =
  | ({[Name in Names]?: TextKey} & {[Name in Flag]?: false})
  | ({[Name in Names]?: string} & {[Name in Flag]: boolean});

/** Values for the `{{name}}` placeholders, and `lng` to ask for a language other than the shown one. */
export type TranslationOptions = Record<string, string | number> & {lng?: string};

/**
 * Every build has Orvello's texts, since forms take theirs from them. Where the common ones have the same
 * key, each brand shows its own.
 */
const withOrvello = (common: object, orvello: object) =>
  IS_KINDRA ? {...orvello, ...common} : {...common, ...orvello};

/** The one string catalogue. It starts in English, and English fills the gaps of Spanish. */
export const i18n = i18next.createInstance();

// All texts are at hand, so this is over when the call returns.
void i18n.init({
  lng: 'en',
  fallbackLng: 'en',
  resources: {
    en: {translation: withOrvello(en, orvelloEn)},
    es: {translation: withOrvello(es, orvelloEs)},
  } satisfies Record<AppLanguage, object>,
  initAsync: false,
  // An empty text is a text like any other.
  returnEmptyString: true,
  // Keys are plain names: neither dots nor colons lead anywhere.
  keySeparator: false,
  nsSeparator: false,
  // Texts are drawn as native text, so a name like O'Brien needs no escaping.
  interpolation: {escapeValue: false},
});

/** True when the catalogue has a text for the key. Also tells the compiler that a plain text is a key. */
export function exists(key: string): key is TextKey {
  return i18n.exists(key);
}

/** The text of a key in the shown language. A key that may be missing needs a default text. */
export function t(key: TextKey, options?: TranslationOptions): string;
export function t(key: string, defaultText: string): string;
export function t(key: string, options: TranslationOptions | string = {}): string {
  if (typeof options === 'string') {
    return i18n.t(key, options);
  }
  const {lng, ...values} = options;
  // Handed over as `replace`, a value never acts as an option: `count` picks no plural form.
  return i18n.t(key, {lng, replace: values, nest: false});
}

/** Shows the app in another language at once. The root store remembers the choice, the catalogue doesn't. */
export async function changeLanguage(code: string): Promise<void> {
  await i18n.changeLanguage(code);
}

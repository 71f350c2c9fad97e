import type {Locale} from 'date-fns';
import {enUS} from 'date-fns/locale/en-US';
import {es} from 'date-fns/locale/es';

export const AppLanguage = {english: 'en', spanish: 'es'} as const;
export type AppLanguage = (typeof AppLanguage)[keyof typeof AppLanguage];

export interface LanguageOption {
  /** The language's name in the language itself. */
  language: string;
  code: AppLanguage;
}

const LANGUAGE_NAMES: Readonly<Record<AppLanguage, string>> = {en: 'English', es: 'Español'};

const LANGUAGES: readonly LanguageOption[] = Object.values(AppLanguage).map(code => ({
  language: LANGUAGE_NAMES[code],
  code,
}));

/** How dates are written in each language. */
export const localeEnum: Readonly<Record<AppLanguage, Locale>> = {en: enUS, es};

const DATE_PATTERNS: Readonly<Record<AppLanguage, string>> = {
  en: 'MMM d, yyyy',
  es: 'd MMM, yyyy',
};

export const getLanguageList = (): LanguageOption[] => [...LANGUAGES];

export const getLanguageFromCode = (code: string): LanguageOption | undefined =>
  LANGUAGES.find(option => option.code === code);

/** The pattern of a whole date in the language. */
export const getFormat = (language: AppLanguage): string => DATE_PATTERNS[language];

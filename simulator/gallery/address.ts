import {getLanguageFromCode} from '@/utils/languages';
import {pageNames} from './pages';

const parameters = new URLSearchParams(window.location.search);

/** What the gallery shows, as its address says it. Without a brand it shows both. */
export const shown = {
  page: parameters.get('page') ?? pageNames[0] ?? '',
  language: getLanguageFromCode(parameters.get('language') ?? '')?.code ?? 'en',
  brand: parameters.get('brand'),
};

export const addressOf = (changes: Partial<Record<keyof typeof shown, string>>): string => {
  const {page, language, brand} = {...shown, ...changes};
  // A phone of its own, so that the gallery doesn't change what the app's phones have stored.
  const phone = 'gallery';
  return `/gallery?${new URLSearchParams({page, language, ...(brand && {brand, phone})})}`;
};

import {useSyncExternalStore} from 'react';
import {i18n, t} from './i18n';

/** For components that call `t` while they draw: they draw again when the language changes. */
export function useTranslation(): {t: typeof t; language: string} {
  const language = useSyncExternalStore(followLanguage, currentLanguage, currentLanguage);
  return {t, language};
}

function followLanguage(onChange: () => void): () => void {
  i18n.on('languageChanged', onChange);
  return () => i18n.off('languageChanged', onChange);
}

function currentLanguage(): string {
  return i18n.language;
}

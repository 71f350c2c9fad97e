export type {TextKey, TranslationOptions} from './i18n';
export {changeLanguage, exists, i18n, t} from './i18n';
export {useTranslation} from './useTranslation';

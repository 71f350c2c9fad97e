import {type ReactNode, useEffect} from 'react';
import {useWindowDimensions} from 'react-native';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {exists, type TranslationOptions} from '@/i18n/i18n';
import {useTranslation} from '@/i18n/useTranslation';
import {Logger} from '@/services/logger/Logger';

export interface CatalogueTextProps {
  /** A catalogue key, or the text itself when `isNotTranslated` is set. */
  children?: ReactNode;
  isNotTranslated?: boolean;
  /** Values for the placeholders of the catalogue's text. */
  options?: TranslationOptions;
}

/** The text to show, in the current language. A key without a text stands for itself. */
export function useCatalogueText({
  children,
  isNotTranslated = false,
  options,
}: CatalogueTextProps): ReactNode {
  const {t} = useTranslation();
  const {fontScale} = useWindowDimensions();
  const key = isNotTranslated || typeof children !== 'string' ? undefined : children;
  const isMissing = key !== undefined && !exists(key);

  useEffect(() => {
    if (isMissing) {
      Logger.log(LogSeverity.ERROR, LogTag.CONTENT, QAEvents.TRANSLATION_MISSING, {
        translation: key,
        text: key,
      });
    }
  }, [isMissing, key]);

  return key !== undefined && exists(key) ? setLines(t(key, options), fontScale) : children;
}

/**
 * Some texts have a blank before a comma or at the beginning of a line. Line breaks within a sentence are made for
 * letters of the usual size. Larger ones find their own.
 */
const setLines = (text: string, fontScale: number): string => {
  const lines = text.replaceAll(' ,', ',').replaceAll('\n ', '\n');
  return fontScale > 1 ? lines.replace(/ ?\n(?=[a-zß-ÿ])/g, ' ') : lines;
};

import type {TextKey} from '@/i18n/i18n';
import {useTranslation} from '@/i18n/useTranslation';

type NameIn<Key> = Key extends `control_${infer Name}` ? Name : never;

/** What the screen reader calls a control that shows no text. */
export function useControlName(name: NameIn<TextKey>): string {
  const {t} = useTranslation();
  return t(`control_${name}`);
}

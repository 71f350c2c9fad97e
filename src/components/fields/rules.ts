import type {TextKey} from '@/i18n/i18n';
/** What a field's text has to fulfil, and the message for when it doesn't: a catalogue key. */
export interface FieldRule {
  message: TextKey;
  isMet: (text: string) => boolean;
}

/** The message of the first rule that the text breaks. A rule that can't decide breaks nothing. */
export function findBrokenRule(text: string, rules: readonly FieldRule[]): TextKey | null {
  try {
    return rules.find(rule => !rule.isMet(text))?.message ?? null;
  } catch {
    return null;
  }
}

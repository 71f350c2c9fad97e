import {isValid} from 'date-fns/isValid';
import {enUS} from 'date-fns/locale/en-US';
import {parse} from 'date-fns/parse';
import {toLocalDate} from './dateUtils';

/** Reads ISO texts and texts like "3 May 2024". Null means no text, false an unreadable one. */
export function validDate(text?: string | null): Date | null | false {
  if (!text) {
    return null;
  }
  const readings = [toLocalDate(text), parse(text, 'd MMMM yyyy', new Date(), {locale: enUS})];
  return readings.find(isValid) ?? false;
}

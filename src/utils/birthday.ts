import {format} from 'date-fns/format';
import {isValid} from 'date-fns/isValid';
import {parseISO} from 'date-fns/parseISO';
import {startOfDay} from 'date-fns/startOfDay';
import {validDate} from './validDate';

/**
 * The local midnight of a stored birthday. Only the date counts: the time and zone behind it are those
 * of the phone that stored it. Nothing for a text that can't be read.
 */
export function readBirthday(text: string | null | undefined): Date | undefined {
  const [date] = text?.match(/^\d{4}-\d{2}-\d{2}/) ?? [];
  const birthday = date ? parseISO(date) : validDate(text);
  return birthday && isValid(birthday) ? birthday : undefined;
}

/** How the server gets a birthday: its local midnight, without an offset east of Greenwich. */
export const writeBirthday = (date: Date): string =>
  format(startOfDay(date), "yyyy-MM-dd'T'HH:mm:ssXXX").replace(/\+.*/, '');

/** How far back the wheel of years goes. */
const YEARS = 120;

export type DatePart = 'day' | 'month' | 'year';

const daysIn = (year: number, month: number) => new Date(year, month + 1, 0).getDate();

const range = (first: number, last: number) =>
  Array.from({length: last - first + 1}, (_, index) => first + index);

/** What each wheel offers beside the date; months count from 0. No choice lies after `latest`. */
export function wheelValues(date: Date, latest: Date): Record<DatePart, number[]> {
  const [year, month] = [date.getFullYear(), date.getMonth()];
  const isLastYear = year === latest.getFullYear();
  const isLastMonth = isLastYear && month === latest.getMonth();
  return {
    day: range(1, isLastMonth ? latest.getDate() : daysIn(year, month)),
    month: range(0, isLastYear ? latest.getMonth() : 11),
    year: range(latest.getFullYear() - YEARS, latest.getFullYear()),
  };
}

/** The date with one part turned. 31 March turned to February is its last day. */
export function turnWheel(date: Date, part: DatePart, value: number, latest: Date): Date {
  const year = part === 'year' ? value : date.getFullYear();
  const month = part === 'month' ? value : date.getMonth();
  const day = part === 'day' ? value : date.getDate();
  const turned = new Date(year, month, Math.min(day, daysIn(year, month)));
  return turned > latest ? latest : turned;
}

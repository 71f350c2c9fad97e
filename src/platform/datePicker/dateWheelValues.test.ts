import {turnWheel, wheelValues} from './dateWheelValues';

const latest = new Date(2003, 11, 24);

test.each([
  ['a shorter month ends the day', new Date(2001, 2, 31), 'month', 1, new Date(2001, 1, 28)],
  ['29 February needs a leap year', new Date(2000, 1, 29), 'year', 2001, new Date(2001, 1, 28)],
  ['no date lies after the latest', new Date(2002, 11, 31), 'year', 2003, latest],
  ['other parts stay', new Date(1990, 4, 10), 'day', 11, new Date(1990, 4, 11)],
] as const)('%s', (_, date, part, value, expected) => {
  expect(turnWheel(date, part, value, latest)).toEqual(expected);
});

test('the wheels end at the latest date', () => {
  const {day, month, year} = wheelValues(latest, latest);
  expect([day.at(-1), month.at(-1), year.at(-1)]).toEqual([24, 11, 2003]);
  expect(wheelValues(new Date(2000, 1, 1), latest).day).toHaveLength(29);
});

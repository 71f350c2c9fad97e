import {readBirthday, writeBirthday} from './birthday';

test.each([
  '1990-01-05',
  '1990-01-05T00:00:00Z',
  '1990-01-05T00:00:00',
  '1990-01-05T00:00:00-08:00',
  '5 January 1990',
])('the birthday "%s" is the fifth of January wherever the phone is, also once stored', text => {
  const birthday = readBirthday(text);
  expect(birthday).toEqual(new Date(1990, 0, 5));
  expect(readBirthday(writeBirthday(birthday ?? new Date()))).toEqual(birthday);
});

test.each([undefined, '', 'soon', '1990-13-45'])('"%s" is no birthday', text => {
  expect(readBirthday(text)).toBeUndefined();
});

test('a birthday is stored as its local midnight, without an offset east of Greenwich', () => {
  const isWest = new Date(1990, 6, 5).getTimezoneOffset() > 0;
  expect(writeBirthday(new Date(1990, 6, 5, 17))).toBe(
    `1990-07-05T00:00:00${isWest ? '-04:00' : 'Z'}`,
  );
});

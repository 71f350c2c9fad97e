import {maskToken} from './maskers';
import {getHashedUserID, prepareDataForLogging} from './masking';

it.each([
  // Names keep their ends, unless nothing would be hidden.
  ['firstName', 'Alice', 'A***e'],
  ['last_name', 'Ng', '***'],
  ['name', 42, '[REDACTED]'],
  ['EMAIL', 'jo@ab.com', 'j*@*b*c*m'],
  ['phone', '+14155552671', '********2671'],
  ['phone', '+1 (415) 555-2671', '+* (***) ****2671'],
  ['mobile', '415.555.2671', '***.****2671'],
  ['phone', 4155552671, '[REDACTED]'],
  ['phone', 'unknown', ''],
  ['dt_bd', '1990-05-05T00:00:00-05:00', '1990-**-**'],
  ['dtBd', '5 May 1990', '****-**-**'],
  ['dob', '05/05/1990', '****-**-**'],
  ['gender', 'female', 'f***'],
  ['gender', '', ''],
  ['weight', 72.5, '**.*'],
  ['height', '180 cm', '*** cm'],
  ['bmi', true, '[REDACTED]'],
  ['address', {street: 'Main Street 1'}, '[REDACTED]'],
  // Under other keys the text itself tells.
  ['contact', 'jo@ab.com ', 'j*@*b*c*m*'],
  ['code', '1234', '1234'],
  ['code', '12345', '*2345'],
  ['code', 12345, 12345],
  ['contact', '415 555 2671', '*** ****2671'],
  ['day', '2026-05-03', '2026-05-03'],
  ['note', 'Call me at 5', 'Call me at 5'],
  ['lastUpdate', new Date(0), new Date(0)],
  ['password', null, null],
])('logs %s %p as %p', (key, value, logged) => {
  expect(prepareDataForLogging({[key]: value})).toEqual({[key]: logged});
});

it('never logs a password', () => {
  const passwords = {Password: '1', newPassword: '2', confirm_password: '3', currentPassword: '4'};
  const form = {user: {...passwords, id: 7}};

  expect(prepareDataForLogging(form)).toEqual({user: {id: 7}});
  expect(form.user).toMatchObject(passwords);
});

it.each([
  ['eyJhbGciOi.c2lnbmVk', '***lnbmVk'],
  ['0123456789', '[TOKEN_REDACTED]'],
  [null, '[TOKEN_REDACTED]'],
])('logs the token %p as %p', (token, logged) => {
  expect(maskToken(token)).toBe(logged);
});

it('masks inside of lists and of the JSON text of a request', () => {
  const request = {
    data: JSON.stringify({email: 'jo@ab.com', password: 'secret'}),
    recipients: ['jo@ab.com', {email: 'jo@ab.com'}],
  };

  expect(prepareDataForLogging(request)).toEqual({
    data: '{"email":"j*@*b*c*m"}',
    recipients: ['jo@ab.com', {email: 'j*@*b*c*m'}],
  });
  expect(prepareDataForLogging({data: '{broken'})).toEqual({data: '{broken'});
});

it('copies ten levels, and so ends in a value that refers to itself', () => {
  const loop: Record<string, unknown> = {step: 'seen'};
  loop.self = loop;

  const logged = JSON.stringify(prepareDataForLogging(loop));

  expect(logged.match(/seen/g)).toHaveLength(11);
  expect(logged).toContain('"self":"[MAX_DEPTH_REACHED]"');
});

it('names a user by the hash of the e-mail, however it is written', () => {
  expect(getHashedUserID('Jo@AB.com')).toBe(getHashedUserID('jo@ab.com'));
  expect(getHashedUserID('hello')).toBe('5d41402abc4b2a76b9719d911017c592');
  expect(getHashedUserID()).toBe('');
});

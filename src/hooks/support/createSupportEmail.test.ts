import {t} from '@/i18n/i18n';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {createSupportEmail} from './createSupportEmail';

beforeEach(() => simulatedPhone.reset());

test('the e-mail of a user names the account, the app, the phone and each sensor', async () => {
  const {subject, body} = await createSupportEmail(
    {
      email: 'login@example.com',
      emailVisible: 'ana@example.com',
      firstName: 'Ana',
      lastName: 'Vega',
      brazeIdentifier: 'b-1',
      createdAt: '2024-05-03T10:00:00Z',
    },
    [{'02:01': {hw: '2.0', fw: '2.6.8', name: 'TAVO2'}}, {'02:02': {hw: '1.0', name: 'TAVOS'}}],
    t,
  );
  expect(subject).toBe('Orvello Support- ana@example.com - Ana Vega - iOS');
  expect(body.split('\n')).toEqual([
    'Please add a short description of the issue or question: ',
    '',
    '',
    '',
    'User email: ana@example.com',
    'User name: Ana Vega',
    'User ID: b-1',
    expect.stringMatching(/^Signup Date: Fri May 03 2024 /),
    'Migration Date: -',
    expect.stringMatching(/^Timezone: \S+$/),
    'App Version: 1.0.0',
    'OS: iOS - 18.2',
    'Device Type: Simulated phone',
    'Paired Orvello Devices:',
    '   1. MAC Address:  02:01',
    '      a. Hardware Version: 2.0',
    '      b. Firmware Version: 2.6.8',
    '      c. Name: TAVO2',
    '   2. MAC Address:  02:02',
    '      a. Hardware Version: 1.0',
    '      b. Firmware Version: N/A',
    '      c. Name: TAVOS',
  ]);
});

test('whoever is not known yet writes without a name and without sensors', async () => {
  const {subject, body} = await createSupportEmail(null, undefined, t);
  expect(subject).toBe('Orvello Support');
  expect(body).toContain('User name: N/A\nUser ID: N/A\nSignup Date: N/A\nMigration Date: -');
  expect(body).not.toContain('Paired');
  const known = await createSupportEmail({phone: '+1415', lastName: 'Vega'}, [], t);
  expect(known.subject).toBe('Orvello Support- N/A - N/A Vega - iOS');
  expect(known.body).toMatch(/User name: N\/A\n.*Paired Orvello Devices:N\/A$/s);
});

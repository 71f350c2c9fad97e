import {crashlyticsSdk} from '@/platform/crashlytics/index.web';
import {session} from '@/services/session';
import {setCrashlyticsUserDetails} from './setCrashlyticsUserDetails';

test('a crash after the log-out is not reported as the last user’s', async () => {
  await setCrashlyticsUserDetails({userId: 7, email: 'ana@example.com', eligibilityId: 'e1'});
  crashlyticsSdk.calls = [];
  await session.end();
  expect(crashlyticsSdk.calls).toEqual([
    {call: 'setUserId', args: ['']},
    {call: 'setAttributes', args: [{hashedEmail: '', eid: '', sub: ''}]},
  ]);
});

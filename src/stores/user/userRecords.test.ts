/*
 * Checks which program codes `toUserRecord` derives from subscriptions, well-formed or not.
 */
import {toUserRecord} from './userRecords';

// "yes" is no object, yet `msk` still counts.
test.each([
  ['{"PST": true, "msk": "yes"}', ['PST', 'MSK']],
  ['"PST"', []],
  ['null', []],
])('the subscriptions %s make the programs %j', (subscriptions, features) => {
  const user = toUserRecord({userId: 1, subscriptions: JSON.parse(subscriptions)});
  expect(user).toMatchObject({features, isPostureOptInNeeded: false});
});

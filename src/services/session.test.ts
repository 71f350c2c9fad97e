import {Session} from './session';

test('an ended session resets its data and outdates what was waiting', async () => {
  const session = new Session();
  const reset = jest.fn();
  session.onEnd(() => Promise.reject(new Error('one failure must not keep the others')));
  session.onEnd(reset);
  const isSameSession = session.track();
  expect(isSameSession()).toBe(true);

  await session.end();

  expect(reset).toHaveBeenCalledTimes(1);
  expect(isSameSession()).toBe(false);
  expect(session.track()()).toBe(true);
});

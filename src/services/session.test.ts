import {Session, SessionEndedError} from './session';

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

test('what was waited for reaches only the session that asked for it', async () => {
  const session = new Session();
  await expect(session.keep(Promise.resolve('answer'))).resolves.toBe('answer');
  await expect(session.keep(Promise.reject(new Error('offline')))).rejects.toThrow('offline');
  for (const late of [Promise.resolve('answer'), Promise.reject(new Error('offline'))]) {
    const kept = session.keep(late);
    const ended = session.end();
    await expect(kept).rejects.toThrow(SessionEndedError);
    await ended;
  }
});

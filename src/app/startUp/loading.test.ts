// Alone in its file: an app that has been started and shut down leaves work behind for a while.
test('loading the app starts nothing', async () => {
  jest.useFakeTimers();
  const ask = jest.spyOn(globalThis, 'fetch');
  const {keyValueStore} = await import('@/platform/keyValueStore');
  const read = jest.spyOn(keyValueStore, 'getItem');
  await import('../App');
  await jest.advanceTimersByTimeAsync(0);
  expect(jest.getTimerCount()).toBe(0);
  expect(read).not.toHaveBeenCalled();
  expect(ask).not.toHaveBeenCalled();
});

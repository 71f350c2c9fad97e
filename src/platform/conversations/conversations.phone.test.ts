import {conversations} from '.';

/** A network that takes every connection and drops it at once. */
class ClosingSocket {
  static count = 0;
  onclose: ((event: object) => void) | null = null;

  constructor() {
    ClosingSocket.count += 1;
    setTimeout(() => this.onclose?.({}), 10);
  }

  close() {}
}

test('a client that can’t start is given up, and does not connect any more', async () => {
  jest.useFakeTimers();
  Object.assign(globalThis, {WebSocket: ClosingSocket});
  const created = conversations.create('token');
  const outcome = expect(created).rejects.toThrow('The start of the chat');
  await jest.advanceTimersByTimeAsync(31_000);
  await outcome;
  const {count} = ClosingSocket;
  expect(count).toBeGreaterThan(1);
  await jest.advanceTimersByTimeAsync(600_000);
  expect(ClosingSocket.count).toBe(count);
});

import {SyncingDisplay} from './SyncingDisplay';

let display: SyncingDisplay;
const pass = (seconds: number) => jest.advanceTimersByTime(seconds * 1000);

beforeEach(() => {
  jest.useFakeTimers();
  display = new SyncingDisplay();
});
afterEach(() => jest.useRealTimers());

test('a download shows without the pauses between its packets', () => {
  for (let packet = 0; packet < 8; packet++) {
    display.follow(true);
    pass(1);
    display.follow(false);
    pass(1.5);
    expect(display.isShown).toBe(true);
  }
  pass(1);
  expect(display.isShown).toBe(false);
});

test('a download that comes to no end shows for half a minute', () => {
  display.follow(true);
  pass(29);
  expect(display.isShown).toBe(true);
  pass(1);
  expect(display.isShown).toBe(false);
});

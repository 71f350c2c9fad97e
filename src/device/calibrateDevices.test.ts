import {
  automationCalibration,
  type CalibrationCountdown,
  calibrateDevices,
} from './calibrateDevices';
import {TavoDeviceMockSession} from './TavoDeviceMockSession';

/** Three seconds, as on the screen. */
const countdown: CalibrationCountdown = {
  start: onTick => {
    for (const secondsLeft of [2, 1, 0]) {
      setTimeout(() => onTick(secondsLeft), (3 - secondsLeft) * 1000);
    }
  },
};

beforeEach(() => {
  jest.useFakeTimers();
});

test('one second into the countdown every device calibrates; the first one decides', async () => {
  const order: string[] = [];
  const createDevice = (name: string, error?: Error) => ({
    session: {
      calibrate: async () => {
        order.push(name);
        if (error) {
          throw error;
        }
      },
    },
  });
  const outcome = calibrateDevices(countdown, [
    createDevice('left', new Error('refused')),
    createDevice('right'),
  ]);
  const rejection = expect(outcome).rejects.toThrow('refused');
  await jest.advanceTimersByTimeAsync(999);
  expect(order).toEqual([]);
  await jest.advanceTimersByTimeAsync(1);
  await rejection;
  expect(order).toEqual(['left', 'right']);
});

test('without a device the calibration fails instead of going on for ever', async () => {
  const rejection = expect(calibrateDevices(countdown, [])).rejects.toThrow();
  await jest.advanceTimersByTimeAsync(1000);
  await rejection;
});

test('automated tests move a session that needs no sensor', async () => {
  const session = new TavoDeviceMockSession();
  expect(session).toMatchObject({isCalibrated: true, tetaAngle: Number.NaN, normalizedAngle: 0});
  session.setSettings('pitch', 70, -1);
  session.setAngle({pitch: 35, yaw: 0, roll: 0});
  expect(session).toMatchObject({tetaAngle: 35, normalizedAngle: -0.5});

  session.setAngle({pitch: 10, yaw: 0, roll: 0}, true);
  expect(session.romMax).toBe(70);
  session.setPostureStatus('SLOUCH');
  session.setAngle({pitch: 10, yaw: 0, roll: 0}, true);
  expect(session).toMatchObject({romMax: 60, tetaAngle: 25});

  await session.uncalibrate();
  expect(session).toMatchObject({tetaAngle: 0, normalizedAngle: 0});
  const calibration = automationCalibration(countdown, session);
  await jest.advanceTimersByTimeAsync(1000);
  await calibration;
  expect(session).toMatchObject({isCalibrated: true, tetaAngle: -10});
});

/**
 * Lets Date run ahead of the machine's clock. How far, in ms, is asked anew each time. Timers keep the
 * machine's pace.
 */
export const shiftDate = (getAhead: () => number): void => {
  const machineNow = Date.now;
  const now = () => machineNow() + getAhead();
  globalThis.Date = new Proxy(Date, {
    construct: (target, args, newTarget) =>
      Reflect.construct(target, args.length > 0 ? args : [now()], newTarget),
    get: (target, name) => (name === 'now' ? now : Reflect.get(target, name)),
  });
};

import type {BackgroundTimer} from './types';

export const backgroundTimer: BackgroundTimer = {
  every: (interval, tick) => {
    const id = setInterval(tick, interval);
    return () => clearInterval(id);
  },
};

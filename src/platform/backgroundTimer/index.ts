import Timer from '@boterop/react-native-background-timer';
import type {BackgroundTimer} from './types';

export const backgroundTimer: BackgroundTimer = {
  every: (interval, tick) => {
    const id = Timer.setInterval(tick, interval);
    return () => Timer.clearInterval(id);
  },
};

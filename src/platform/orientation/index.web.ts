import {simulatedPhone} from '../simulatedPhone';
import type {Orientation} from './types';

export type {OrientationName} from './types';

const read = () => simulatedPhone.switches.orientation;

export const orientation: Orientation = {
  subscribe: listener => {
    listener(read());
    return simulatedPhone.watch(read, listener);
  },
  lock: async name => {
    simulatedPhone.turn({orientation: name});
    // The control panel turns the frame that the phone stands in.
    if (typeof window !== 'undefined') {
      window.frameElement?.setAttribute('data-orientation', name);
    }
  },
};

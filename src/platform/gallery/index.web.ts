import {simulatedPhone} from '../simulatedPhone';
import type {Gallery} from './types';

export const gallery: Gallery = {
  saveVideo: async () => {
    if (simulatedPhone.switches.isDiskFull) {
      throw new Error('The phone has no room left');
    }
    simulatedPhone.turn({savedVideos: simulatedPhone.switches.savedVideos + 1});
  },
};

import {simulatedFiles} from '../simulatedFiles';
import {simulatedPhone} from '../simulatedPhone';
import type {Gallery} from './types';

export const gallery: Gallery = {
  saveVideo: async path => {
    await simulatedFiles.read(path);
    if (simulatedPhone.switches.isDiskFull) {
      throw new Error('The phone has no room left');
    }
    simulatedPhone.turn({savedVideos: simulatedPhone.switches.savedVideos + 1});
  },
};

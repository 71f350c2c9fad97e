import {simulatedPhone} from '../simulatedPhone';
import type {BackgroundWork} from './types';

/** ms after the user has left the app */
const GRACE = 5000;

const isInFront = () => simulatedPhone.switches.appState !== 'background';

let leftAt = Date.now();
simulatedPhone.watch(isInFront, () => {
  leftAt = Date.now();
});

export const backgroundWork: BackgroundWork = {
  start: async ({text}) => {
    const {os, backgroundNotice} = simulatedPhone.switches;
    if (os !== 'android') {
      return;
    }
    if (!isInFront() && !backgroundNotice && Date.now() - leftAt > GRACE) {
      throw new Error('Android starts no service from the background');
    }
    simulatedPhone.turn({backgroundNotice: text});
  },
  stop: async () => simulatedPhone.turn({backgroundNotice: ''}),
};

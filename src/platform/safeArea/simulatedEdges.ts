import type {EdgeInsets} from 'react-native-safe-area-context';
import {type PhoneSwitches, simulatedPhone} from '../simulatedPhone';

interface Edges {
  portrait: EdgeInsets;
  landscape: EdgeInsets;
}

const NONE: EdgeInsets = {top: 0, right: 0, bottom: 0, left: 0};

/** In points, as phones report them. */
const EDGES: Record<PhoneSwitches['os'], Record<PhoneSwitches['edges'], Edges>> = {
  ios: {
    wide: {
      portrait: {...NONE, top: 59, bottom: 34},
      landscape: {top: 0, right: 59, bottom: 21, left: 59},
    },
    narrow: {
      portrait: {...NONE, top: 47, bottom: 34},
      landscape: {top: 0, right: 47, bottom: 21, left: 47},
    },
    // Without a notch, and with a button below the screen.
    none: {portrait: {...NONE, top: 20}, landscape: NONE},
  },
  // From Android 15 on the app lies beneath the system's bars.
  android: {
    wide: {portrait: {...NONE, top: 24, bottom: 48}, landscape: {...NONE, top: 24, right: 48}},
    // Swipes in place of buttons.
    narrow: {
      portrait: {...NONE, top: 24, bottom: 24},
      landscape: {...NONE, top: 24, bottom: 24},
    },
    // Before Android 15: the app's window ends where the bars begin.
    none: {portrait: NONE, landscape: NONE},
  },
};

/** What the simulated phone's edges take of a window of this size. */
export const readEdges = (window: {width: number; height: number}): EdgeInsets => {
  const {os, edges} = simulatedPhone.switches;
  return EDGES[os][edges][window.width > window.height ? 'landscape' : 'portrait'];
};

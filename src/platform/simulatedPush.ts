import type {PushMessage} from './messaging/types';
import {simulatedPhone} from './simulatedPhone';

/** The push service's end of the simulated phone. */
class SimulatedPush {
  readonly foregroundListeners = new Set<(message: PushMessage) => void>();
  backgroundHandler: ((message: PushMessage) => void) | undefined;

  deliver(message: PushMessage): void {
    if (simulatedPhone.switches.appState !== 'active') {
      this.backgroundHandler?.(message);
      return;
    }
    for (const listener of this.foregroundListeners) {
      listener(message);
    }
  }
}

export const simulatedPush = new SimulatedPush();

import {act} from '@testing-library/react-native';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {frozenApp} from './FrozenApp';
import {testWorld} from './testWorld';

/** ms */
const LAST_SECOND = 1000;

/**
 * The user leaves the app, the phone freezes it, and the user comes back to it after so many ms. Overdue timers fire
 * first; then requests that were under way fail, and then comes what has reached the phone meanwhile. Where the test
 * has left the app already, it stays in the background: a sensor or a push has woken it.
 * Needs the clock of `testWorld.renewForEachTest`.
 * @param meanwhile what happens around the phone, a second before the end
 */
export function freeze(ms: number, meanwhile = () => {}): Promise<void> {
  return act(async () => {
    const {appState} = simulatedPhone.switches;
    simulatedPhone.turn({appState: 'background'});
    await jest.advanceTimersByTimeAsync(0);
    frozenApp.freeze();
    // The sensors' timers begin anew, as those of the world.
    testWorld.surroundings.update();
    await jest.advanceTimersByTimeAsync(ms - LAST_SECOND);
    meanwhile();
    await jest.advanceTimersByTimeAsync(LAST_SECOND);
    for (const _ of frozenApp.fireTimers()) {
      await jest.advanceTimersByTimeAsync(0);
    }
    simulatedPhone.turn({appState});
    for (const _ of frozenApp.handOver()) {
      await jest.advanceTimersByTimeAsync(0);
    }
  });
}

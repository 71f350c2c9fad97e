import {settle} from '@simulator/testing/testWorld';
import {ApiService} from '@/services/api/ApiService';
import {RootStore} from '@/stores/RootStore';

let running: RootStore | undefined;

const stop = () => {
  running?.stop();
  running = undefined;
  // What the queue has in memory ends with the app.
  ApiService.requestRetryService.tasks = {};
};

/** The app after a start, as far as the stores go. The run before it is over, as on a phone. */
export async function startStores(ms?: number): Promise<RootStore> {
  stop();
  running = new RootStore();
  running.start();
  await settle(ms);
  return running;
}

afterEach(stop);

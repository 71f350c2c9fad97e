import {startAs} from '@simulator/testing/startStores';
import {inTime, testWorld} from '@simulator/testing/testWorld';

testWorld.renewForEachTest();

const BIANCA = 'bianca@example.com';

test('the plan and its next playlists come from the server', async () => {
  const {carePlanStore} = await startAs(BIANCA);
  await inTime(carePlanStore.refreshCPAndPL(true));
  expect(carePlanStore.playlists.map(({ordinal}) => ordinal)).toEqual([1, 2]);
  expect(carePlanStore.currentBlock?.ordinal).toBe(1);
  expect(carePlanStore.isFetching).toBe(false);
});

import {type HomeSituation, PlanRefresh} from './PlanRefresh';

const online: HomeSituation = {
  isOnline: true,
  isFinished: false,
  language: 'en',
  isWorkoutOpen: false,
  isOutdated: false,
  isWaiting: false,
};
const offline = {...online, isOnline: false};

/** A home that came up like this. Each refresh goes on until it is ended. */
function openHome(situation: HomeSituation) {
  const refreshes: ('server' | 'phone')[] = [];
  let end = () => {};
  const planRefresh = new PlanRefresh(isFromServer => {
    refreshes.push(isFromServer ? 'server' : 'phone');
    return new Promise(resolve => {
      end = resolve;
    });
  });
  planRefresh.update(situation);
  const change = async (next: HomeSituation) => {
    planRefresh.update(next);
    await jest.advanceTimersByTimeAsync(0);
  };
  const endRefresh = async () => {
    end();
    await jest.advanceTimersByTimeAsync(0);
  };
  return {planRefresh, refreshes, change, endRefresh};
}

beforeEach(() => jest.useFakeTimers());

test.each<[string, HomeSituation, HomeSituation[], string[]]>([
  ['when it comes up', online, [], ['server']],
  ['from the phone without a network', offline, [], ['phone']],
  ['when the network is back', offline, [online], ['phone', 'server']],
  ['in another language', online, [{...online, language: 'es'}], ['server', 'server']],
  [
    'when a playlist has been shown as done',
    online,
    [{...online, isFinished: true}, online],
    ['server', 'server'],
  ],
  [
    'when one has been shown as done without a network',
    offline,
    [{...offline, isFinished: true}, offline],
    ['phone', 'phone'],
  ],
  [
    'only after a workout when it was due during one',
    online,
    [
      {...online, isWorkoutOpen: true, language: 'es'},
      {...online, language: 'es'},
    ],
    ['server', 'server'],
  ],
  ['not for a sheet or another tab', online, [{...online, isWaiting: true}, online], ['server']],
])('the plan is refreshed %s', async (_, first, changes, expected) => {
  const {refreshes, change, endRefresh} = openHome(first);
  await endRefresh();
  for (const next of changes) {
    await change(next);
    await endRefresh();
  }
  expect(refreshes).toEqual(expected);
});

test('one refresh runs at a time, and whatever came up meanwhile leads to one more', async () => {
  const {refreshes, change, endRefresh} = openHome(online);
  await change({...online, language: 'es'});
  await change(offline);
  await change({...online, language: 'es'});
  expect(refreshes).toEqual(['server']);
  await endRefresh();
  expect(refreshes).toEqual(['server', 'server']);
  await endRefresh();
  expect(refreshes).toHaveLength(2);
});

test('while the user waits for a playlist, the home looks for one every 30 seconds', async () => {
  const waiting = {...online, isWaiting: true};
  const {planRefresh, refreshes, change, endRefresh} = openHome(waiting);
  const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);
  await pass(120_000);
  expect(refreshes).toHaveLength(1);
  await endRefresh();
  await pass(29_000);
  expect(refreshes).toHaveLength(1);
  await pass(1000);
  expect(refreshes).toHaveLength(2);
  await endRefresh();
  await change(online);
  await pass(120_000);
  expect(refreshes).toHaveLength(2);
  await change(waiting);
  planRefresh.stop();
  await pass(120_000);
  expect(refreshes).toHaveLength(2);
});

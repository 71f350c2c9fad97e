import {createAnimation} from '@simulator/testing/createAnimation';
import {LoopPlayback} from './LoopPlayback';

jest.useFakeTimers();

const SENSOR = createAnimation(180, [
  [0, 'regular'],
  [30, 'loop'],
  [60, 'Searching'],
  [90, 'regular'],
  [120, 'loop'],
  [150, 'connected'],
  [180, 'regular'],
]);

/** Writes down what the view is asked for, and lets the playing stretch end. */
function watch(file = SENSOR, marker?: string) {
  const log: string[] = [];
  const view = {
    player: {
      play: (from?: number, to?: number) => log.push(`${from} to ${to}`),
      pause: () => log.push('paused'),
    },
    hold: (progress?: number) => progress !== undefined && log.push(`hold ${progress}`),
    onFinish: () => log.push('finished'),
  };
  const playback = new LoopPlayback(view, file, marker);
  playback.start(file);
  const end = (times = 1, length = 1000) => {
    for (let time = 0; time < times; time++) {
      jest.advanceTimersByTime(length);
      playback.handleAnimationFinish(false);
    }
  };
  const seen = () => log.splice(0);
  return {playback, view, end, seen};
}

test('a state is entered, repeated, and left through the rest pose', () => {
  const {playback, end, seen} = watch(SENSOR, 'searching');
  end(3);
  expect(seen()).toEqual(['0 to 60', '30 to 60', '30 to 60', '30 to 60']);

  playback.changeMarker('SEARCHING');
  playback.changeMarker(undefined);
  expect(seen()).toEqual([]);

  playback.changeMarker('connected');
  end(3);
  expect(seen()).toEqual(['60 to 90', '90 to 150', '120 to 150', '120 to 150']);

  playback.changeMarker('regular');
  end(2);
  expect(seen()).toEqual(['150 to 180', 'finished']);
});

test('a phone that shows no animations and ends each at once is not asked again and again', () => {
  const {end, seen} = watch(SENSOR, 'searching');
  end(3, 0);
  expect(seen()).toEqual(['0 to 60', '30 to 60']);
});

test('a new wish cuts what plays, and the report of the cut play changes nothing', () => {
  const {playback, end, seen} = watch(SENSOR, 'searching');
  playback.changeMarker('connected');
  playback.handleAnimationFinish(true);
  end();
  expect(seen()).toEqual(['0 to 60', '60 to 90', '90 to 150']);
});

test('a plan waits until the animation can be played', () => {
  const {playback, view, seen} = watch();
  const {player} = view;
  Object.assign(view, {player: null});
  playback.changeMarker('searching');
  Object.assign(view, {player});
  playback.handleAnimationLoaded();
  playback.handleAnimationLoaded();
  expect(seen()).toEqual(['hold 0', '0 to 60']);
});

test.each([
  [
    'the rest pose',
    'regular',
    [
      [20, 'intro'],
      [50, 'regular'],
    ],
    ['hold 0.5'],
  ],
  ['an unknown state', 'dancing', [[50, 'regular']], ['hold 0']],
  ['a file without markers', 'searching', [], ['hold 0']],
] as const)('%s is held', (_, marker, markers, expected) => {
  const {seen} = watch(createAnimation(100, markers), marker);
  expect(seen()).toEqual(expected);
});

test('a state without a loop ends', () => {
  const {end, seen} = watch(
    createAnimation(100, [
      [0, 'regular'],
      [20, 'pause'],
      [50, 'done'],
    ]),
    'done',
  );
  end();
  expect(seen()).toEqual(['0 to 50', 'finished']);
});

test('what nobody sees stands still, and shows the newest state when it is seen again', () => {
  const {playback, end, seen} = watch(SENSOR, 'searching');
  end();
  playback.pause();
  playback.handleAnimationFinish(true);
  playback.resume();
  expect(seen()).toEqual(['0 to 60', '30 to 60', 'paused', '30 to 60']);

  playback.pause();
  playback.changeMarker('connected');
  playback.resume();
  end(2);
  expect(seen()).toEqual(['paused', '60 to 90', '90 to 150', '120 to 150']);
});

test('another file starts over from its rest pose', () => {
  const {playback, end, seen} = watch(SENSOR, 'connected');
  end();
  seen();
  playback.start(SENSOR);
  expect(seen()).toEqual(['90 to 150']);

  playback.start(SENSOR, 'Searching');
  playback.changeMarker('searching');
  expect(seen()).toEqual(['0 to 60']);
});

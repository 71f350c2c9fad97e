import {SCREEN_HEIGHT, SCREEN_WIDTH} from '@/constants/appConstants';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {parseByteFile, parseJsonFile} from './cachedFiles';
import {colorToNum, interpolateColor} from './colorUtils';
import {formatSecondsToTime, formatTime} from './durations';
import {generateId} from './generateId';
import {getPostureEnrollmentUrl} from './getPostureEnrollmentUrl';
import {findCurrent, getNextContent, sortByOrdinal} from './lists';
import {calcHeight, calcWidth, percentHeight, relativeHeight} from './sizeUtils';
import {testId} from './testId';
import {capitalize, getFileExtension} from './texts';
import {withCatchLogger} from './withCatchLogger';

afterEach(() => simulatedPhone.reset());

it('blends colours', () => {
  expect(colorToNum('#1a2b3c')).toEqual([26, 43, 60]);
  expect(interpolateColor([0, 0, 10], [255, 255, 20], 0.5)).toBe('80800f');
  expect(interpolateColor([0, 0, 0], [255, 255, 255], 0)).toBe('000000');
});

it('writes durations', () => {
  expect([0, 65.7, 6000].map(formatTime)).toEqual(['00:00', '01:05', '100:00']);
  expect([0, 59, 125].map(formatSecondsToTime)).toEqual(['0:00 Min', '0:59 Min', '2:05 Min']);
});

it('starts rotating content again after its last element', () => {
  const tips = [{id: 1}, {id: 2}, {id: 3}];

  expect(getNextContent(tips, 1)).toBe(tips[1]);
  expect(getNextContent(tips, 3)).toBe(tips[0]);
});

it('puts a plan in its order and finds where the user is', () => {
  const blocks = [{ordinal: 2, isCurrent: true}, {ordinal: 10}, {ordinal: 1}];

  expect(sortByOrdinal(blocks).map(({ordinal}) => ordinal)).toEqual([1, 2, 10]);
  expect(blocks[0]).toBe(findCurrent(blocks));
  expect(findCurrent(null)).toBeUndefined();
});

it('fits sizes from the drawings to the phone', () => {
  expect([calcWidth(375), calcHeight(778)]).toEqual([SCREEN_WIDTH, SCREEN_HEIGHT]);
  expect(relativeHeight(812)).toBe(SCREEN_HEIGHT);
  expect(percentHeight(50)).toBe(SCREEN_HEIGHT / 2);
});

it('reads cached files', () => {
  const base64 = Buffer.from('{"title":"Evaluación"}').toString('base64');

  expect(parseByteFile(base64)).toBe('{"title":"Evaluación"}');
  expect(parseJsonFile(base64)).toEqual({title: 'Evaluación'});
  expect(() => parseByteFile(Buffer.from([0xff, 0xfe]).toString('base64'))).toThrow();
});

it('tells test automation which control is which, the way each system wants it', () => {
  expect(testId('login', true)).toEqual({accessible: false, testID: 'login'});
  simulatedPhone.turn({os: 'android'});
  expect(testId('login', true)).toEqual({accessible: true, accessibilityLabel: 'login'});
  // A screen reader would say the identifier instead of the control's text.
  expect(testId('login')).toEqual({testID: 'login'});
  expect(testId('')).toEqual({});
});

it('catches the failure of a method that nobody waits for', async () => {
  const log = jest.spyOn(console, 'log').mockImplementation();
  const store = {
    error: 'no network',
    refresh: withCatchLogger('Error in refreshing')(async function (
      this: {error: string},
      reason: string,
    ) {
      throw new Error(`${this.error}, ${reason}`);
    }),
  };

  await expect(store.refresh('again')).resolves.toBeUndefined();
  expect(log).toHaveBeenCalledWith('Error in refreshing: no network, again');
});

it('covers small things', () => {
  expect(capitalize('mAY')).toBe('May');
  expect(getFileExtension('https://media/file.v2.mp4')).toBe('mp4');
  expect(getFileExtension('file')).toBe('file');
  expect(getPostureEnrollmentUrl('a&b', undefined)).toMatch(/\?emp=a%26b&eid=&origin=msk_app$/);
  expect(generateId()).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
});

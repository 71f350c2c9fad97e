import {act, render, screen} from '@testing-library/react-native';
import {Text} from 'react-native';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {LazyAsset} from './LazyAsset';

const CONTENTS: Record<string, string> = {
  'https://media.example/a.svg': '<svg><title>a</title><path d="M0 0"/></svg>',
  'https://media.example/broken.svg': '<svg><title>a</title><path d="M0 0"/>',
  'https://media.example/text.json': '"no animation"',
  'https://media.example/figure.json': '{"op": 25, "fr": 25, "layers": []}',
  'https://media.example/bell.mp3': 'ding',
};
const [DRAWING = '', BROKEN = '', TEXT = '', FIGURE = '', SOUND = ''] = Object.keys(CONTENTS);

globalThis.fetch = async address => new Response(CONTENTS[String(address)]);

const onError = jest.fn();
const onFileLoaded = jest.fn();
const draw = (url: string) => (
  <LazyAsset
    onError={onError}
    onFileLoaded={onFileLoaded}
    placeholder={<Text>not yet</Text>}
    url={url}
  />
);
const isWaiting = () => screen.queryByText('not yet') !== null;
const load = (url: string) => act(async () => void (await AssetsRepository.getAsset(url)));

beforeEach(async () => {
  await AssetsRepository.clearRepository();
  jest.clearAllMocks();
});

test('a medium shows once the cache has it, and stays while it is loaded again', async () => {
  const {rerender} = await render(draw(DRAWING));
  expect(isWaiting()).toBe(true);
  expect(onError.mock.calls).toEqual([[DRAWING]]);

  await load(DRAWING);
  expect(isWaiting()).toBe(false);
  expect(onFileLoaded.mock.calls).toEqual([[CONTENTS[DRAWING]]]);

  await act(async () => AssetsRepository.reloadAsset(DRAWING));
  expect(isWaiting()).toBe(false);
  expect(onError).toHaveBeenCalledTimes(2);

  await rerender(draw(FIGURE));
  expect(onError).toHaveBeenLastCalledWith(FIGURE);
  expect(isWaiting()).toBe(false);
  await load(FIGURE);
  expect(onFileLoaded).toHaveBeenCalledTimes(1);
});

test.each([
  ['a drawing that broke off', BROKEN, {keepsPlaceholder: true, isReported: false}],
  ['a text in place of an animation', TEXT, {keepsPlaceholder: true, isReported: true}],
  ['a sound', SOUND, {keepsPlaceholder: true, isReported: false}],
  ['an animation', FIGURE, {keepsPlaceholder: false, isReported: false}],
])('%s: placeholder or not', async (_, url, {keepsPlaceholder, isReported}) => {
  await render(draw(url));
  await load(url);
  expect(isWaiting()).toBe(keepsPlaceholder);
  // Before it was loaded, the cache did not have it.
  expect(onError).toHaveBeenCalledTimes(isReported ? 2 : 1);
});

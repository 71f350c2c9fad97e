import {EventEmitter} from 'node:events';
import {render} from '@testing-library/react-native';
import {Video, type VideoProps} from './index';

const mockPlayer = Object.assign(new EventEmitter(), {play: () => {}, pause: () => {}});
jest.mock('expo-video', () => ({
  VideoView: () => null,
  useVideoPlayer: (_source: string, setUp: (player: EventEmitter) => void) => {
    setUp(mockPlayer);
    return mockPlayer;
  },
}));

const open = (reports: Partial<VideoProps>) =>
  render(
    <Video
      isPaused={false}
      onEnd={() => {}}
      onError={() => {}}
      onLoad={() => {}}
      onPauseChange={() => {}}
      onProgress={() => {}}
      source="https://a.example/film.mp4"
      {...reports}
    />,
  );
afterEach(() => mockPlayer.removeAllListeners());

test('a film that is still loading does not say that it stands at its beginning', async () => {
  const reports: unknown[] = [];
  await open({
    onLoad: duration => reports.push({duration}),
    onProgress: time => reports.push(time),
  });
  mockPlayer.emit('timeUpdate', {currentTime: 0});
  mockPlayer.emit('sourceLoad', {duration: 90});
  mockPlayer.emit('timeUpdate', {currentTime: 12});
  expect(reports).toEqual([{duration: 90}, 12]);
});

test('a film that stands still counts as paused, unless it loads or is being wound', async () => {
  jest.useFakeTimers();
  const onPauseChange = jest.fn();
  await open({onPauseChange});
  const emit = (isPlaying: boolean, status: string) => {
    mockPlayer.emit('statusChange', {status});
    mockPlayer.emit('playingChange', {isPlaying});
  };
  emit(true, 'readyToPlay');
  emit(false, 'loading');
  jest.advanceTimersByTime(60_000);
  emit(true, 'readyToPlay');
  emit(false, 'readyToPlay');
  jest.advanceTimersByTime(100);
  emit(true, 'readyToPlay');
  jest.advanceTimersByTime(60_000);
  expect(onPauseChange).not.toHaveBeenCalled();

  emit(false, 'readyToPlay');
  jest.advanceTimersByTime(1000);
  expect(onPauseChange.mock.calls).toEqual([[true]]);
  jest.useRealTimers();
});

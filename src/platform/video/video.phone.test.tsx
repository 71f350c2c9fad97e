import {EventEmitter} from 'node:events';
import {render} from '@testing-library/react-native';
import {Video} from './index';

const mockPlayer = Object.assign(new EventEmitter(), {play: () => {}, pause: () => {}});
jest.mock('expo-video', () => ({
  VideoView: () => null,
  useVideoPlayer: (_source: string, setUp: (player: EventEmitter) => void) => {
    setUp(mockPlayer);
    return mockPlayer;
  },
}));

test('a film that is still loading does not say that it stands at its beginning', async () => {
  const reports: unknown[] = [];
  await render(
    <Video
      isPaused={false}
      onEnd={() => {}}
      onError={() => {}}
      onLoad={duration => reports.push({duration})}
      onProgress={time => reports.push(time)}
      source="https://a.example/film.mp4"
    />,
  );
  mockPlayer.emit('timeUpdate', {currentTime: 0});
  mockPlayer.emit('sourceLoad', {duration: 90});
  mockPlayer.emit('timeUpdate', {currentTime: 12});
  expect(reports).toEqual([{duration: 90}, 12]);
});

import {useEventListener} from 'expo';
import {useVideoPlayer, VideoView} from 'expo-video';
import {useEffect, useImperativeHandle} from 'react';
import type {VideoProps} from './types';

export type {VideoHandle, VideoProps} from './types';

/** In seconds. */
const PROGRESS_INTERVAL = 0.25;

export function Video({
  source,
  isPaused,
  onLoad,
  onProgress,
  onEnd,
  onError,
  style,
  ref,
}: VideoProps) {
  const player = useVideoPlayer(source, newPlayer => {
    newPlayer.timeUpdateEventInterval = PROGRESS_INTERVAL;
  });
  useEventListener(player, 'sourceLoad', ({duration}) => onLoad(duration));
  useEventListener(player, 'timeUpdate', ({currentTime}) => onProgress(currentTime));
  useEventListener(player, 'playToEnd', onEnd);
  useEventListener(player, 'statusChange', ({status, error}) => {
    if (status === 'error') {
      onError(error);
    }
  });

  useEffect(() => {
    if (isPaused) {
      player.pause();
    } else {
      player.play();
    }
  }, [player, isPaused]);

  useImperativeHandle(ref, () => ({
    seek: time => {
      player.currentTime = time;
    },
  }));

  return <VideoView contentFit="contain" nativeControls={false} player={player} style={style} />;
}

import {useVideoPlayer, VideoView} from 'expo-video';
import {useEffect, useImperativeHandle} from 'react';
import {useNewest} from '@/utils/useNewest';
import {noteFilm} from '../audio/sharedSession';
import type {VideoProps} from './types';

export type {VideoHandle, VideoProps} from './types';

/** In seconds. */
const PROGRESS_INTERVAL = 0.25;

export function Video({source, isPaused, style, ref, ...reports}: VideoProps) {
  const newest = useNewest(reports);
  const player = useVideoPlayer(source, newPlayer => {
    newPlayer.timeUpdateEventInterval = PROGRESS_INTERVAL;
    // From the start: a file on the phone may load, or fail, before the first effect runs. The
    // listeners end with the player.
    let isLoaded = false;
    newPlayer.addListener('sourceLoad', ({duration}) => {
      isLoaded = true;
      newest.current.onLoad(duration);
    });
    newPlayer.addListener('timeUpdate', ({currentTime}) => {
      // While it loads, the player already tells that it is at 0.
      if (isLoaded) {
        newest.current.onProgress(currentTime);
      }
    });
    newPlayer.addListener('playToEnd', () => newest.current.onEnd());
    newPlayer.addListener('statusChange', ({status, error}) => {
      if (status === 'error') {
        newest.current.onError(error);
      }
    });
  });

  useEffect(() => {
    if (isPaused) {
      player.pause();
    } else {
      player.play();
    }
    noteFilm();
    return noteFilm;
  }, [player, isPaused]);

  useImperativeHandle(ref, () => ({
    seek: time => {
      player.currentTime = time;
    },
  }));

  return <VideoView contentFit="contain" nativeControls={false} player={player} style={style} />;
}

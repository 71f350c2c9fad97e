import {useVideoPlayer, VideoView} from 'expo-video';
import {useEffect, useImperativeHandle, useRef, useState} from 'react';
import {Countdown} from '@/utils/Countdown';
import {useNewest} from '@/utils/useNewest';
import {noteFilm} from '../audio/sharedSession';
import type {VideoProps} from './types';

export type {VideoHandle, VideoProps} from './types';

/** In seconds. */
const PROGRESS_INTERVAL = 0.25;

/** ms. A film that is wound stands still for moments, and goes on by itself. */
const SETTLING_TIME = 1000;

export function Video({source, isPaused, style, ref, ...reports}: VideoProps) {
  const newest = useNewest(reports);
  const isReady = useRef(false);
  const isPlaying = useRef(false);
  const tellPause = useNewest(() => {
    if (isReady.current && isPlaying.current === isPaused) {
      reports.onPauseChange(!isPaused);
    }
  });
  const [settling] = useState(() => new Countdown(SETTLING_TIME, () => tellPause.current()));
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
    newPlayer.addListener('playingChange', change => {
      isPlaying.current = change.isPlaying;
      settling.restart();
    });
    newPlayer.addListener('statusChange', ({status, error}) => {
      isReady.current = status === 'readyToPlay';
      settling.restart();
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
    settling.restart();
    noteFilm();
    return () => {
      settling.stop();
      noteFilm();
    };
  }, [player, isPaused, settling]);

  useImperativeHandle(ref, () => ({
    seek: time => {
      settling.restart();
      player.currentTime = time;
    },
  }));

  return <VideoView contentFit="contain" nativeControls={false} player={player} style={style} />;
}

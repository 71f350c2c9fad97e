import {type SyntheticEvent, useEffect, useImperativeHandle, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useNewest} from '@/utils/useNewest';
import {simulatedFiles} from '../simulatedFiles';
import type {VideoProps} from './types';

const FILE = 'file://';

/** The page's own player. Files of the simulated phone become addresses that it understands. */
export function SimulatedVideo({
  source,
  isPaused,
  onLoad,
  onProgress,
  onEnd,
  onPauseChange,
  onError,
  style,
  ref,
}: VideoProps) {
  const element = useRef<HTMLVideoElement>(null);
  const newestOnError = useNewest(onError);
  const [address, setAddress] = useState(source.startsWith(FILE) ? undefined : source);

  useEffect(() => {
    if (!source.startsWith(FILE)) {
      return;
    }
    let fileAddress = '';
    let isShown = true;
    simulatedFiles.read(source.slice(FILE.length)).then(
      content => {
        if (isShown) {
          fileAddress = URL.createObjectURL(new Blob([content], {type: 'video/mp4'}));
          setAddress(fileAddress);
        }
      },
      (error: Error) => isShown && newestOnError.current({message: error.message}),
    );
    return () => {
      isShown = false;
      URL.revokeObjectURL(fileAddress);
    };
  }, [source]);

  useEffect(() => {
    const video = element.current;
    if (!video || !address) {
      return;
    }
    if (isPaused) {
      video.pause();
    } else {
      playAloudIfAllowed(video);
    }
  }, [address, isPaused]);

  useImperativeHandle(ref, () => ({
    seek: time => {
      if (element.current) {
        element.current.currentTime = time;
      }
    },
  }));

  const tellPause = ({currentTarget}: SyntheticEvent<HTMLVideoElement>) => {
    // It also pauses at its end, and when it is taken away.
    if (!currentTarget.ended && currentTarget.isConnected) {
      onPauseChange(currentTarget.paused);
    }
  };

  return (
    <View style={style}>
      <video
        muted={false}
        onEnded={onEnd}
        onError={({currentTarget}) => onError(currentTarget.error ?? undefined)}
        onPause={tellPause}
        onPlay={tellPause}
        onLoadedMetadata={({currentTarget}) => onLoad(currentTarget.duration)}
        onTimeUpdate={({currentTarget}) => onProgress(currentTarget.currentTime)}
        playsInline
        ref={element}
        src={address}
        style={styles.video}
      />
    </View>
  );
}

/** Browsers play sound only on pages that the user has touched. Phones don't ask. */
function playAloudIfAllowed(video: HTMLVideoElement): void {
  video.play().catch((error: Error) => {
    if (error.name === 'NotAllowedError') {
      video.muted = true;
      video.play().catch(() => {});
    }
  });
}

const styles = StyleSheet.create({
  video: {width: '100%', height: '100%', objectFit: 'contain'},
});

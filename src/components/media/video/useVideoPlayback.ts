import {useNavigation} from '@react-navigation/native';
import {useEffect, useRef, useState} from 'react';
import {Animated, Easing} from 'react-native';
import {useAppState} from '@/hooks/useAppState';
import {watchScreenReader} from '@/platform/screenReader';
import type {VideoHandle} from '@/platform/video';
import {type Outcomes, VideoPlayback} from './VideoPlayback';

const FADE = {duration: 500, easing: Easing.linear, useNativeDriver: true};

/** One video, and the opacity of the controls that lie over it. Later `outcomes` are ignored. */
export function useVideoPlayback(outcomes: Outcomes) {
  const video = useRef<VideoHandle>(null);
  const [overlayOpacity] = useState(() => new Animated.Value(0));
  const [playback] = useState(
    () =>
      new VideoPlayback(
        {
          fadeOverlay: (toValue, onEnd) =>
            Animated.timing(overlayOpacity, {...FADE, toValue}).start(
              ({finished}) => finished && onEnd(),
            ),
          seek: time => video.current?.seek(time),
        },
        outcomes,
      ),
  );
  useEffect(() => () => playback.stopHideTimer(), [playback]);
  useEffect(() => watchScreenReader(playback.keepControls), [playback]);
  useHiddenControls(playback);
  return {playback, video, overlayOpacity};
}

/** Hides the controls when the user comes to the screen or back to the app, where the video pauses. */
function useHiddenControls(playback: VideoPlayback): void {
  const {appState, prevAppState} = useAppState();
  const screen = useNavigation();

  useEffect(() => screen.addListener('focus', playback.hideControls), [screen, playback]);

  useEffect(() => {
    if (prevAppState === null) {
      return;
    }
    if (screen.isFocused()) {
      playback.hideControls();
    }
    if (appState === 'active' && prevAppState !== 'active') {
      playback.pause();
    }
  }, [appState, prevAppState, screen, playback]);
}

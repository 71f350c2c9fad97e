import {useIsFocused} from '@react-navigation/native';
import {observer} from 'mobx-react-lite';
import {useEffect, useEffectEvent, useState} from 'react';
import {
  Animated,
  Image,
  Pressable,
  StatusBar,
  StyleSheet,
  TouchableOpacity,
  useWindowDimensions,
  View,
} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {Loader} from '@/components/atoms/Loader';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {useControlName} from '@/components/common/useControlName';
import {CoveringView} from '@/components/dialogs/sheetLayer/CoveringView';
import {icons} from '@/components/icons/icons';
import {useVideoPlayback} from '@/components/media/video/useVideoPlayback';
import {VideoController} from '@/components/media/video/VideoController';
import {useGlide} from '@/hooks/useGlide';
import {useIsOpen} from '@/hooks/useIsOpen';
import {type OrientationName, orientation} from '@/platform/orientation';
import {phone} from '@/platform/phone';
import {Video} from '@/platform/video';
import type {DiscoverVideo} from '@/services/content/discover';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import type {AppLanguage} from '@/utils/languages';
import {unawaited} from '@/utils/unawaited';

interface FilmPlayerProps {
  data: DiscoverVideo;
  language: AppLanguage;
  /** The user closes the film. */
  onClose: () => void;
  /** Another page has opened. */
  onLeave: () => void;
}

/** Width over height of a film in landscape. */
const DISCOVER_TAB_VIDEO_ASPECT_RATIO = 16 / 9;
/** ms */
const FADE_DURATION = 300;
/** Between the buttons and the edges of the screen's safe area. */
const EDGE = 5;

/**
 * Plays a video of the library over the whole screen. It makes way for sheets such as the reminder to stand
 * up, and goes on after them.
 */
export function FilmPlayer({data, language, onClose, onLeave}: FilmPlayerProps) {
  const {video, spanishVideo, thumbnail, name} = data;
  const source = (language === 'es' ? spanishVideo : video)?.url;
  const isPortraitFilm = data.orientation === 'portrait';
  const [turned, setTurned] = useState<OrientationName>('portrait');
  const isLandscape = turned === 'landscape';
  const {width, height} = useWindowDimensions();
  const {top, right, bottom, left} = useSafeAreaInsets();
  const opacity = useGlide(1, {from: 0, duration: FADE_DURATION});
  const closeLabel = useControlName('close');
  const turnLabel = useControlName(isLandscape ? 'leaveFullScreen' : 'fullScreen');

  const film = useVideoPlayback({});
  const {playback} = film;
  useEffect(() => playback.enable(), [playback]);

  const isFocused = useIsFocused();
  const turnAsBefore = useEffectEvent(() => lockScreen(turned));
  useEffect(() => {
    if (!isFocused) {
      return;
    }
    turnAsBefore();
    const stop = orientation.subscribe(setTurned);
    // The page may also go by itself, when the session ends.
    return () => {
      stop();
      lockScreen('portrait');
    };
  }, [isFocused]);

  // A link or a notification may open another page.
  const isOpen = useIsOpen();
  const leave = useEffectEvent(onLeave);
  useEffect(() => {
    if (!isOpen) {
      leave();
    }
  }, [isOpen]);
  if (!isFocused) {
    return null;
  }

  // Whole points: fractions leave a bright line at the edge.
  const areaWidth = isLandscape ? Math.round(height * DISCOVER_TAB_VIDEO_ASPECT_RATIO) : width;
  const filmHeight = Math.round(
    isPortraitFilm ? height * 0.9 : areaWidth / DISCOVER_TAB_VIDEO_ASPECT_RATIO,
  );
  // What the phone's edges cover of the film, which lies in the middle.
  const beside = (areaWidth - width) / 2;
  const covered = {
    paddingRight: Math.max(beside + right, 0),
    paddingBottom: Math.max((filmHeight - height) / 2 + bottom, 0),
    paddingLeft: Math.max(beside + left, 0),
  };
  const TurnIcon = isLandscape ? icons.IconFullscreenExit : icons.IconFullscreen;
  return (
    <CoveringView label={name} level="overlay" onEscape={onClose} takesTaps>
      <StatusBar barStyle="light-content" hidden={isLandscape} />
      <Animated.View style={[styles.cover, isLandscape && styles.dark, {opacity}]}>
        {source ? (
          <Film
            {...film}
            covered={covered}
            height={filmHeight}
            key={source}
            name={name}
            poster={thumbnail?.url}
            source={source}
            width={areaWidth}
          />
        ) : (
          <MissingFilm />
        )}
        {phone.os === 'android' && !isPortraitFilm && (
          <TouchableOpacity
            accessibilityLabel={turnLabel}
            accessibilityRole="button"
            onPress={() => lockScreen(isLandscape ? 'portrait' : 'landscape')}
            style={[styles.button, {top: top + EDGE, left: left + EDGE}]}
          >
            <SvgView svg={<TurnIcon />} />
          </TouchableOpacity>
        )}
        <TouchableOpacity
          accessibilityLabel={closeLabel}
          accessibilityRole="button"
          onPress={onClose}
          style={[styles.button, {top: top + EDGE, right: right + EDGE}]}
        >
          <SvgView svg={<icons.IconClose color={colors.white} height={30} width={30} />} />
        </TouchableOpacity>
      </Animated.View>
    </CoveringView>
  );
}

const lockScreen = (name: OrientationName) =>
  unawaited('Turning the screen', orientation.lock(name));

const MissingFilm = () => (
  <View style={styles.missing}>
    <Text isNotTranslated style={typography.body_medium.DarkMedium}>
      Video not available
    </Text>
  </View>
);

interface FilmProps extends ReturnType<typeof useVideoPlayback> {
  name: string;
  source: string;
  poster: string | undefined;
  width: number;
  height: number;
  /** Room that the controls keep free. */
  covered: Record<'paddingRight' | 'paddingBottom' | 'paddingLeft', number>;
}

const Film = observer(function Film({
  name,
  source,
  poster,
  width,
  height,
  covered,
  playback,
  video,
  overlayOpacity,
}: FilmProps) {
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading');

  if (state === 'failed') {
    return <MissingFilm />;
  }
  const {areControlsShown, currentTime, duration, isPaused} = playback;
  return (
    <View style={{width, height}}>
      <Video
        isPaused={isPaused}
        onEnd={playback.rewind}
        onError={() => setState('failed')}
        onLoad={seconds => {
          // Where the film was when it made way.
          const {currentTime: reached} = playback;
          playback.handleLoad(seconds);
          playback.seekTo(reached);
          setState('loaded');
        }}
        onPauseChange={playback.handlePauseChange}
        onProgress={playback.handleProgress}
        ref={video}
        source={source}
        style={StyleSheet.absoluteFill}
      />
      {state === 'loading' && (
        <View style={[StyleSheet.absoluteFill, styles.loading]}>
          {poster && (
            <Image resizeMode="contain" source={{uri: poster}} style={StyleSheet.absoluteFill} />
          )}
          <Loader />
        </View>
      )}
      <Pressable
        accessibilityLabel={name}
        accessibilityRole="button"
        onPress={playback.toggleControls}
        style={StyleSheet.absoluteFill}
      />
      <Animated.View style={[styles.controls, covered, {opacity: overlayOpacity}]}>
        {areControlsShown && (
          <VideoController
            barColor={colors.secondary}
            barLength={(width - covered.paddingLeft - covered.paddingRight) * 0.88}
            currentTime={currentTime}
            duration={duration}
            onControllerAction={playback.handleCommand}
            onCurrentTimeChange={playback.seekTo}
            paused={isPaused}
          />
        )}
      </Animated.View>
    </View>
  );
});

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.semi_transparent_black,
  },
  dark: {backgroundColor: colors.black},
  // White on a film that may be as bright.
  button: {
    position: 'absolute',
    padding: 8,
    borderRadius: 23,
    backgroundColor: colors.semi_transparent_black,
  },
  missing: {
    alignSelf: 'stretch',
    height: 200,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.light_grey,
  },
  loading: {alignItems: 'center', justifyContent: 'center'},
  controls: {
    ...StyleSheet.absoluteFill,
    backgroundColor: colors.semi_transparent_black,
    pointerEvents: 'box-none',
  },
});

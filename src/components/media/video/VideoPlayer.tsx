import {observer} from 'mobx-react-lite';
import {useEffect} from 'react';
import {Animated, Pressable, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {ProgressIndicator} from '@/components/common/ProgressIndicator';
import {Text} from '@/components/common/Text';
import {EducationHeader} from '@/components/headers/EducationHeader';
import {SEC_IN_MIN} from '@/constants/appConstants';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {Video} from '@/platform/video';
import {Logger} from '@/services/logger/Logger';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {useNewest} from '@/utils/useNewest';
import {useVideoPlayback} from './useVideoPlayback';
import {VideoController} from './VideoController';

export interface VideoOptions {
  /** Both texts are shown as they are. */
  headerTitle?: string;
  desc?: string;
  /** The video's place among the items, counted from 1, and their number. */
  index?: number;
  length?: number;
  /** Default: true. */
  withPlanProgressIndication?: boolean;
  /** The video waits on its first frame and takes no touch. */
  disabled?: boolean;
  onLoad: () => void;
  /** The end is reached. Either this or `onSkip` is called, and once. */
  onComplete?: () => void;
  /** The user closed the video, or it failed. */
  onSkip: () => void;
  onVideoError?: (report: unknown) => void;
}

interface VideoPlayerProps {
  /** The address of the file. */
  source: string;
  style?: StyleProp<ViewStyle>;
  videoProps: VideoOptions;
}

/** A video over the whole screen. A tap shows its controls for a while. */
export const VideoPlayer = (props: VideoPlayerProps) => (
  <PlayerOfOneVideo key={props.source} {...props} />
);

const PlayerOfOneVideo = observer(function PlayerOfOneVideo({
  source,
  style,
  videoProps,
}: VideoPlayerProps) {
  const {headerTitle, desc, index, length, disabled = false} = videoProps;
  const {withPlanProgressIndication = true} = videoProps;
  const insets = useSafeAreaInsets();
  const newest = useNewest(videoProps);
  const {playback, video, overlayOpacity} = useVideoPlayback({
    onComplete: () => newest.current.onComplete?.(),
    onSkip: () => newest.current.onSkip(),
  });
  useEffect(() => {
    if (!disabled) {
      playback.enable();
    }
  }, [playback, disabled]);

  const fail = (report: unknown = 'video error') => {
    const text = `Video skipped due to error, error: ${JSON.stringify(report)}, source: ${source}, video_desc: ${desc}`;
    Logger.log(LogSeverity.ERROR, LogTag.VIDEO, QAEvents.VIDEO_ERROR, text);
    newest.current.onVideoError?.(report);
    playback.skip();
  };

  const {areControlsShown, duration, currentTime, isPaused} = playback;
  return (
    <View style={[styles.player, style]}>
      <Video
        isPaused={isPaused}
        onEnd={playback.handleEnd}
        onError={fail}
        onLoad={seconds => {
          playback.handleLoad(seconds);
          newest.current.onLoad();
        }}
        onPauseChange={playback.handlePauseChange}
        onProgress={playback.handleProgress}
        ref={video}
        source={source}
        style={styles.video}
      />
      <Pressable
        accessibilityLabel={headerTitle}
        accessibilityRole="button"
        disabled={disabled}
        onPress={playback.toggleControls}
        style={StyleSheet.absoluteFill}
      />
      <Animated.View
        style={[
          styles.overlay,
          {opacity: overlayOpacity, paddingTop: insets.top + 16, paddingBottom: insets.bottom + 16},
          !disabled && styles.tint,
        ]}
      >
        {areControlsShown && (
          <>
            <EducationHeader onSubmit={playback.skip} title={headerTitle} />
            {withPlanProgressIndication && (
              <View style={styles.steps}>
                <ProgressIndicator
                  length={length}
                  ordinal={index}
                  style={styles.stepRow}
                  textStyle={styles.stepText}
                />
              </View>
            )}
            <VideoController
              currentTime={currentTime}
              duration={duration}
              onControllerAction={playback.handleCommand}
              onCurrentTimeChange={playback.seekTo}
              paused={isPaused}
            />
          </>
        )}
        {(!disabled || areControlsShown) && (
          <View style={styles.description}>
            <Text isNotTranslated style={styles.desc}>
              {desc}
            </Text>
            <Text options={{duration: Math.round(duration / SEC_IN_MIN)}} style={styles.minutes}>
              blank_min_learning
            </Text>
          </View>
        )}
      </Animated.View>
    </View>
  );
});

const styles = StyleSheet.create({
  player: {width: '100%', height: '100%', backgroundColor: colors.black},
  video: StyleSheet.absoluteFill,
  overlay: {flex: 1, pointerEvents: 'box-none'},
  tint: {backgroundColor: colors.semi_transparent_black},
  steps: {height: 24, marginTop: 16, marginHorizontal: 24},
  stepRow: {left: 0, right: 0},
  stepText: typography.body_small.WhiteMedium,
  description: {paddingHorizontal: 24, paddingTop: 16, gap: 4, pointerEvents: 'none'},
  desc: typography.body_medium.WhiteSemiBold,
  minutes: typography.body_small.WhiteRegular,
});

/*
 * Lays out a single slideshow screen on VexaCamera: content at the top, an animation or content in
 * the middle and the control panel at the bottom. The countdown, the recorded seconds and the tap
 * handlers come in as props, so the component decides nothing about playing or filming itself.
 */
import {observer} from 'mobx-react-lite';
import {StyleSheet, View} from 'react-native';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import type {AssessmentScreenConfig} from '../../configuration/assessmentConfig';
import {VexaScreenType} from '../../constants/vocabulary';
import {readCachedAnimation} from '../../hooks/readCachedAnimation';
import {useReplayAnimation} from '../../hooks/useReplayAnimation';
import type {CameraProps} from '../../kit/Camera';
import {ControlPanel} from '../camera/ControlPanel';
import {VexaCamera} from '../camera/VexaCamera';
import {VexaContentSection} from '../camera/VexaContentSection';

interface AssessmentSlideshowCameraProps extends CameraProps {
  currentScreen: AssessmentScreenConfig;
  onClosePress: () => void;
  /** The button of a recording was tapped. */
  onPlay: () => void;
  /** A recording runs. */
  isPlay: boolean;
  /** Seconds that are left of the screen. */
  countdownTimer: number;
  /** Seconds that have been recorded. */
  currentValue: number;
}

/** One screen of the slideshow over the live picture. */
export const AssessmentSlideshowCamera = observer(function AssessmentSlideshowCamera({
  currentScreen,
  onClosePress,
  onPlay,
  isPlay,
  countdownTimer,
  currentValue,
  ...camera
}: AssessmentSlideshowCameraProps) {
  const {screenType, topContent, middleContent, asset, durationInSec} = currentScreen;
  // The hook runs for every screen type, because hooks may not be called conditionally, though its
  // animation is shown only on LOTTIE screens. A screen without an asset passes undefined as its
  // loop.
  const {animation} = useReplayAnimation({
    loop: readCachedAnimation(asset?.loop),
    style: styles.animation,
  });
  // Stays unshown on a LOTTIE screen even if the configuration gives it, since the animation takes
  // its place.
  const middle = middleContent && <VexaContentSection content={middleContent} />;
  // The camera props are spread first, so the props named after them win. The middle layer ignores
  // touches, so a tap on the animation still reaches what lies around it.
  return (
    <VexaCamera
      {...camera}
      bottomSection={
        <ControlPanel
          counter={countdownTimer}
          currentScreen={currentScreen}
          currentValue={currentValue}
          exerciseDuration={durationInSec}
          isPlay={isPlay}
          mode={screenType}
          onPlay={onPlay}
        />
      }
      isBlur={currentScreen.isBlur}
      middleSection={
        <View pointerEvents="none" style={styles.middle}>
          {screenType === VexaScreenType.LOTTIE ? animation : middle}
        </View>
      }
      onClosePress={onClosePress}
      topSection={
        topContent && <VexaContentSection content={topContent} styleText={styles.topText} />
      }
      withNavBar={currentScreen.withNavBar}
    />
  );
});

const styles = StyleSheet.create({
  // Readable over a bright room.
  topText: {
    ...typography.title.WhiteSemiBold,
    textShadowColor: colors.black,
    textShadowRadius: 8,
  },
  // Between the marks at the corners.
  middle: {
    position: 'absolute',
    top: 77,
    right: 24,
    bottom: 17,
    left: 24,
    justifyContent: 'center',
  },
  animation: {flex: 1, opacity: 0.8},
});

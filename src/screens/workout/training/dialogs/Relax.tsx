import {useEffect, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Counter} from '@/components/common/Counter';
import {Text} from '@/components/common/Text';
import {SlidingDialog} from '@/components/dialogs/SlidingDialog';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {PopupButtonText, PopupCloseSource} from '@/constants/analyticPopups';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {RELAX_TIME} from '@/constants/trainingConstants';
import {useHasPictureRoom} from '@/hooks/useHasPictureRoom';
import {useTimer} from '@/hooks/useTimer';
import {AudioService} from '@/services/audio/AudioService';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {percentHeight, percentWidth} from '@/utils/sizeUtils';
import {reportPopup} from '../reportPopup';

interface RelaxProps {
  isVisible: boolean;
  /** The rest is over. */
  onEnd: () => void;
  /** The address of what is said at its start. */
  audio: string | undefined;
}

/** The rest between two sets. */
export function Relax({isVisible, onEnd, audio}: RelaxProps) {
  const hasPictureRoom = useHasPictureRoom();
  const {timer, isRunning, start, cancel, setTimer} = useTimer(RELAX_TIME);

  const wasVisible = useRef(isVisible);
  useEffect(() => {
    if (isVisible !== wasVisible.current) {
      wasVisible.current = isVisible;
      reportPopup.relax(
        isVisible
          ? {eventName: AnalyticEvents.popup_shown}
          : {eventName: AnalyticEvents.popup_closed, source: PopupCloseSource.TIMEOUT},
      );
    }
  }, [isVisible]);

  useEffect(() => {
    if (isVisible) {
      setTimer(RELAX_TIME);
      return cancel;
    }
  }, [isVisible, setTimer, cancel]);

  // Also called when the sheet comes back after another dialog.
  const begin = () => {
    if (isVisible && !isRunning) {
      start(secondsLeft => secondsLeft === 0 && onEnd());
      if (audio) {
        void AudioService.play(audio);
      }
    }
  };
  const skip = () => {
    reportPopup.relax({
      eventName: AnalyticEvents.popup_main_cta_tapped,
      buttonText: PopupButtonText.SKIP,
    });
    onEnd();
  };

  return (
    <SlidingDialog
      background={
        <icons.DialogBackgroundBlue
          height="100%"
          preserveAspectRatio="xMidYMin slice"
          width="100%"
        />
      }
      displayName="RelaxDialog"
      isVisible={isVisible}
      onModalShow={begin}
    >
      <View style={styles.content}>
        {hasPictureRoom && (
          <SvgView
            svg={
              <icons.IconRelaxingCat height={percentHeight(26.27)} width={percentWidth(59.74)} />
            }
            testID={automationIDs.relaxIcon}
          />
        )}
        <View style={styles.counter}>
          <Counter
            current={timer}
            showCounter={isRunning ?? false}
            total={RELAX_TIME}
            withCheckmark
          />
        </View>
        <Text accessibilityRole="header" style={styles.title} testID={automationIDs.relaxTitle}>
          great_job
        </Text>
        <Text style={styles.subtitle} testID={automationIDs.relaxSubtitle}>
          rest_before_next
        </Text>
        <Button
          btnStyle={styles.button}
          btnStylePressed={styles.pressedButton}
          btnTextStyle={styles.buttonText}
          btnTextStylePressed={styles.pressedButtonText}
          mode="secondary"
          onPress={skip}
          style={styles.skip}
          testID={automationIDs.relaxButton}
          triggerAnalytics={false}
        >
          skip
        </Button>
      </View>
    </SlidingDialog>
  );
}

const styles = StyleSheet.create({
  content: {
    alignItems: 'center',
    minHeight: percentHeight(85.22),
    paddingTop: percentHeight(5),
    paddingHorizontal: 24,
    paddingBottom: 16,
  },
  // Keeps its place while the ring is not there.
  counter: {height: percentWidth(29.87), justifyContent: 'center', marginTop: percentHeight(3)},
  title: {...typography.title.WhiteSemiBold, marginTop: percentHeight(4), textAlign: 'center'},
  subtitle: {...typography.subtitle.WhiteSemiBold, marginTop: 8, textAlign: 'center'},
  skip: {alignSelf: 'stretch', marginTop: percentHeight(4)},
  button: {backgroundColor: colors.white_opaque, borderWidth: 0},
  pressedButton: {backgroundColor: colors.white},
  buttonText: {color: colors.white},
  pressedButtonText: {color: colors.blue},
});

import {Pressable, StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {SCREEN_WIDTH} from '@/constants/appConstants';
import {LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {formatTime} from '@/utils/durations';
import {ControllerCommand} from './ControllerCommand';
import {SeekBar} from './SeekBar';

interface VideoControllerProps {
  paused: boolean;
  /** In seconds. */
  duration: number;
  currentTime: number;
  onControllerAction: (command: ControllerCommand) => void;
  onCurrentTimeChange: (time: number) => void;
  /** Of the seek bar. */
  barColor?: string;
  barLength?: number;
}

const ICON_WIDTH = 80;
const BAR_LENGTH = SCREEN_WIDTH * 0.88;

/** The button in the middle, and below it the seek bar with its times. */
export function VideoController({
  paused,
  duration,
  currentTime,
  onControllerAction,
  onCurrentTimeChange,
  barColor,
  barLength = BAR_LENGTH,
}: VideoControllerProps) {
  const Icon = paused ? icons.IconPlayResumeWhite : icons.WhitePauseCircle;
  const [elapsed, total] = [formatTime(currentTime), formatTime(duration)];
  return (
    <View style={styles.controller}>
      <Pressable
        accessible={false}
        onPress={() => onControllerAction(ControllerCommand.SCREEN_TOUCH)}
        style={StyleSheet.absoluteFill}
        tabIndex={-1}
      />
      <Pressable
        accessibilityRole="button"
        onPress={() => onControllerAction(ControllerCommand.PLAY_PAUSE)}
        style={styles.button}
      >
        <SvgView svg={<Icon width={ICON_WIDTH} />} />
        <Text maxFontSizeMultiplier={LABEL_SIZE_LIMIT} style={styles.label}>
          {paused ? 'resume' : 'pause'}
        </Text>
      </Pressable>
      <View style={[styles.seeking, {width: barLength}]}>
        <SeekBar
          accessibilityLabel={`${elapsed} / ${total}`}
          color={barColor}
          currentTime={currentTime}
          duration={duration}
          length={barLength}
          onChange={onCurrentTimeChange}
          onEnd={() => onControllerAction(ControllerCommand.SEEKING_FINISH)}
          onStart={() => onControllerAction(ControllerCommand.SEEKING_START)}
        />
        <View style={styles.times}>
          <Text isNotTranslated style={styles.time}>
            {elapsed}
          </Text>
          <Text isNotTranslated style={styles.time}>
            {total}
          </Text>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  controller: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  // Clear of the seek bar, also on a low film.
  button: {alignItems: 'center', marginBottom: 24},
  label: {...typography.body_medium.WhiteMedium, marginTop: 8},
  seeking: {position: 'absolute', bottom: 0},
  // The bar's touch area reaches far below the bar.
  times: {flexDirection: 'row', justifyContent: 'space-between', marginTop: -16},
  time: typography.body_small.WhiteMedium,
});

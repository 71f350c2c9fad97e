import {memo, type Ref, useEffect, useEffectEvent, useImperativeHandle, useState} from 'react';
import {Animated, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {automationIDs} from '@/constants/automationIDs';
import {colors} from '@/theme/colors';
import {useNewest} from '@/utils/useNewest';
import {useControlName} from './useControlName';

export interface BarProgressHandle {
  /** Starts the fill again from the beginning. */
  onRestart: () => void;
}

interface BarProgressIndicatorProps {
  ref?: Ref<BarProgressHandle>;
  /** The fill moves while this is true and stands still while it is false. */
  animateProgress?: boolean;
  /** Called when the fill has reached its end, not when it was stopped. */
  onAnimationComplete?: () => void;
  /** ms */
  progressBarDuration?: number;
  /** Where the fill starts, in points; minus the bar's width hides it at first. */
  xValueOnStart?: number;
  /** Hurries the fill to its end. */
  isIncreased?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

/** ms */
const HURRIED_DURATION = 1000;

/** A bar that fills by itself while the app waits. */
export const BarProgressIndicator = memo(function BarProgressIndicator({
  ref,
  animateProgress = false,
  onAnimationComplete,
  progressBarDuration = 0,
  xValueOnStart = 0,
  isIncreased = false,
  containerStyle,
}: BarProgressIndicatorProps) {
  const label = useControlName('progress');
  const [offset] = useState(() => new Animated.Value(xValueOnStart));
  const reportCompletion = useNewest(onAnimationComplete);

  const fill = (duration: number) => {
    offset.stopAnimation();
    Animated.timing(offset, {toValue: 0, duration, useNativeDriver: true}).start(({finished}) => {
      if (finished) {
        reportCompletion.current?.();
      }
    });
  };

  const start = useEffectEvent(() => fill(progressBarDuration));
  useEffect(() => {
    if (animateProgress) {
      start();
    } else {
      offset.stopAnimation();
    }
  }, [animateProgress, offset]);

  const hurry = useEffectEvent(() => fill(HURRIED_DURATION));
  useEffect(() => {
    if (isIncreased) {
      hurry();
    }
  }, [isIncreased]);

  useEffect(() => () => offset.stopAnimation(), [offset]);

  useImperativeHandle(ref, () => ({
    onRestart: () => {
      offset.stopAnimation();
      offset.setValue(xValueOnStart);
      fill(progressBarDuration);
    },
  }));

  return (
    <View
      accessibilityLabel={label}
      accessibilityRole="progressbar"
      style={[styles.bar, containerStyle]}
    >
      <Animated.View
        style={[styles.fill, {transform: [{translateX: offset}]}]}
        testID={automationIDs.calibrationProgressBar}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  bar: {height: 24, overflow: 'hidden', backgroundColor: colors.athens_grey},
  fill: {width: '100%', height: '100%', backgroundColor: colors.primary},
});

/*
 * Shows a pill with a label, and beside it a blinking dot while the feature is active. An idle
 * pill has the label alone. The blinking runs on an animated value that changes opacity without
 * rendering the component again, and it stops whenever the pill is idle or not in front.
 */
import {memo, useEffect, useState} from 'react';
import {Animated, StyleSheet, View} from 'react-native';
import {automationIDs} from '@/constants/automationIDs';
import {useIsInFront} from '@/hooks/useIsInFront';
import {colors} from '@/theme/colors';
import {COLUMN_LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {testId} from '@/utils/testId';
import {Text} from './Text';

interface ActiveIndicatorProps {
  /** Shown as it is; an active indicator without one says "active". */
  label?: string;
  /**
   * Shows the grey pill without a dot; a missing `label` then leaves the text empty.
   */
  idle?: boolean;
  /** Blinks faster. */
  emphasizeTransition?: boolean;
}

/** ms */
const CALM_BLINK = {lit: 600, dark: 700};
/**
 * One round takes about 680 ms here, against about 1300 ms for the calm blink.
 */
const FAST_BLINK = {lit: 360, dark: 320};

/** Says whether a feature is running. */
export const ActiveIndicator = memo(function ActiveIndicator({
  label,
  idle = false,
  emphasizeTransition = false,
}: ActiveIndicatorProps) {
  // Must stay above the early return for `idle`, or the number of hooks would change between
  // renders. `useIsInFront()` stands first in the condition for the same reason: after `!idle &&`
  // it would be skipped at times.
  const opacity = useBlink(useIsInFront() && !idle, emphasizeTransition);

  if (idle) {
    return (
      <View style={[styles.pill, styles.idlePill]}>
        <Text
          isNotTranslated
          maxFontSizeMultiplier={COLUMN_LABEL_SIZE_LIMIT}
          style={styles.idleLabel}
          testID={automationIDs.activeIndicatorText}
        >
          {label ?? ''}
        </Text>
      </View>
    );
  }
  // A given label is shown as it is, whereas the fallback 'active' is a catalogue key and has to
  // be translated.
  return (
    <View style={[styles.pill, styles.activePill]}>
      <Text
        isNotTranslated={label !== undefined}
        maxFontSizeMultiplier={COLUMN_LABEL_SIZE_LIMIT}
        style={styles.activeLabel}
        testID={automationIDs.activeIndicatorText}
      >
        {label ?? 'active'}
      </Text>
      <View {...testId(automationIDs.activeIndicatorCircle)} style={styles.ring}>
        <Animated.View style={[styles.dot, {opacity}]} />
      </View>
    </View>
  );
});

function useBlink(isBlinking: boolean, isFast: boolean): Animated.Value {
  // The initialiser runs once, so the same value serves the component for its whole life. It
  // starts at 1, with the dot lit.
  const [value] = useState(() => new Animated.Value(1));
  useEffect(() => {
    if (!isBlinking) {
      return;
    }
    const {lit, dark} = isFast ? FAST_BLINK : CALM_BLINK;
    // It jumps after a wait: between the jumps nothing has to be drawn.
    const jump = (toValue: number, delay: number) =>
      Animated.timing(value, {toValue, delay, duration: 1, useNativeDriver: true});
    // The calm round stays lit for 600 ms, jumps to 0, stays dark for 700 ms and jumps back to 1.
    // It ends as it began, so the next round follows without a reset.
    const blink = Animated.loop(Animated.sequence([jump(0, lit), jump(1, dark)]), {
      iterations: -1,
      // A reset would leave the dot dark for the first wait.
      resetBeforeIteration: false,
    });
    blink.start();
    // Ends the endless loop on unmount and before a new one starts, so that two loops never drive
    // the same value.
    return () => blink.stop();
  }, [value, isBlinking, isFast]);
  return value;
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 6,
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: 16,
  },
  idlePill: {backgroundColor: colors.grey_light1},
  activePill: {backgroundColor: colors.activeIndicatorBg},
  idleLabel: {
    ...typography.caption.DarkSemiBold,
    fontSize: 12,
    lineHeight: 16,
    color: colors.slate_grey,
  },
  activeLabel: {...typography.caption.PrimarySemiBold, color: colors.activeIndicatorFg},
  ring: {
    width: 14,
    height: 14,
    borderRadius: 7,
    borderWidth: 3,
    borderColor: colors.activeIndicatorFg,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: {width: 10, height: 10, borderRadius: 5, backgroundColor: colors.activeIndicatorFg},
});

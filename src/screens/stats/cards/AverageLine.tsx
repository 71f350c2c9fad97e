/*
 * Lays a labelled line over the foot of a chart and lifts it to the height of the average. Only
 * the vertical translation is animated, which is what allows the native driver to run it.
 */
import {useEffect, useState} from 'react';
import {Animated, StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {BAR_ANIMATION_DELAY} from '@/constants/statsConstants';
import type {DailyRecord} from '@/database/resolutions/DailyResolution';
import {colors} from '@/theme/colors';
import {LABEL_SIZE_LIMIT, typography} from '@/theme/typography';

interface AverageLineProps {
  formattedAverageTime: string;
  /**
   * A positive distance upwards from the foot.
   */
  averageLineHeight: number;
  /**
   * Only their number matters here; it sets how long the rise takes.
   */
  lastSevenDaysStats: readonly DailyRecord[];
}

/** Rises from the foot of an average chart to the average of its days. */
export function AverageLine({
  formattedAverageTime,
  averageLineHeight,
  lastSevenDaysStats: {length},
}: AverageLineProps) {
  // One animated value lasts as long as the component, so a new height moves the line on from
  // where it is.
  const [height] = useState(() => new Animated.Value(0));
  // biome-ignore lint/correctness/useExhaustiveDependencies: only another height moves the line
  useEffect(() => {
    // Zero starts no animation; a line that was never raised rests at the foot.
    if (averageLineHeight === 0) {
      return;
    }
    // Up is negative for translateY: a height of 40 ends at -40. With seven records the rise takes
    // seven times the delay.
    const rise = Animated.timing(height, {
      toValue: -averageLineHeight,
      duration: length * BAR_ANIMATION_DELAY,
      useNativeDriver: true,
    });
    rise.start();
    // Also runs before the rise to another height, so the old animation no longer drives the
    // value.
    return () => rise.stop();
  }, [height, averageLineHeight]);
  return (
    <Animated.View style={[styles.box, {transform: [{translateY: height}]}]}>
      <Text isNotTranslated maxFontSizeMultiplier={LABEL_SIZE_LIMIT} style={styles.time}>
        {formattedAverageTime}
      </Text>
      <View style={styles.line} />
      <Text maxFontSizeMultiplier={LABEL_SIZE_LIMIT} style={styles.name}>
        daily_average_line_subtitle
      </Text>
    </Animated.View>
  );
}

const LINE_WIDTH = 3;

const styles = StyleSheet.create({
  box: {position: 'absolute', left: 0, right: 0, bottom: 0},
  time: typography.body_medium.DarkSemiBold,
  line: {height: LINE_WIDTH, borderRadius: LINE_WIDTH / 2, backgroundColor: colors.primary},
  name: typography.caption.GreyMedium,
});

/*
 * Draws one column of an average chart: the day's time as text, and below it, if there is one to
 * show, a bar with a colour gradient. Heights and flags arrive ready-made in the bar object. The
 * column is aligned to its lower end, so the text sits directly on its bar, or at the foot without
 * one.
 */
import {useId} from 'react';
import {StyleSheet, View} from 'react-native';
import {Defs, LinearGradient, Rect, Stop, Svg} from 'react-native-svg';
import {icons} from '@/components/icons/icons';
import type {AverageBar} from '@/stores/stats/averageCharts';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {StrokeText} from './StrokeText';

interface BarItemProps {
  bar: AverageBar;
  index: number;
}

const WIDTH = 16;
/**
 * How far the rectangle reaches below the picture. It has to be at least the corner radius, here
 * 16 / 2 = 8, or the lower corners would show their rounding.
 */
const CORNER = 10;

/** One day of an average chart: its hours above its bar. */
export function BarItem({
  bar: {formattedUpTime, isBarShown, barHeight, isMax},
  index,
}: BarItemProps) {
  // The fill finds its gradient by id, so useId keeps bars with the same index in two charts
  // apart.
  const gradient = `bar${index}${useId()}`;
  const {fontSize, fontFamily, color} = typography.extra_small.DarkSemiBold;
  // The star overlaps the bar by up to 15: a bar of 40 gives it a margin of -15, a bar of 6 only
  // -6.
  return (
    <View style={styles.bar}>
      <StrokeText
        color={color}
        fontFamily={fontFamily}
        fontSize={fontSize}
        strokeColor={colors.white}
        strokeWidth={2}
        text={formattedUpTime}
      />
      {isBarShown && (
        <>
          {isMax && (
            // It never sinks below the foot of a low bar.
            <icons.IconStar style={[styles.star, {marginBottom: -Math.min(15, barHeight)}]} />
          )}
          <Svg height={barHeight} width={WIDTH}>
            <Defs>
              <LinearGradient id={gradient} x1="0" x2="0" y1="0" y2="1">
                <Stop offset="0" stopColor={colors.light_grey4} />
                <Stop offset="0.5" stopColor={colors.grey} />
                <Stop offset="1" stopColor={colors.grey_shade3} />
              </LinearGradient>
            </Defs>
            {/* Reaches below the picture, so that only the upper corners are round. */}
            <Rect
              fill={`url(#${gradient})`}
              height={barHeight + CORNER}
              rx={WIDTH / 2}
              width={WIDTH}
            />
          </Svg>
        </>
      )}
    </View>
  );
}

/**
 * The star comes before the bar in the tree, so it needs the zIndex to lie on top of it.
 */
const styles = StyleSheet.create({
  bar: {width: WIDTH, alignItems: 'center', justifyContent: 'flex-end'},
  star: {zIndex: 1},
});

import type {ComponentProps} from 'react';
import {StyleSheet, useWindowDimensions, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {CircleProgressIndicator} from '@/components/common/progressIndicators';
import {calcWidth} from '@/utils/sizeUtils';

/** What stands above and below the ring on the posture home, in points. */
const SURROUNDINGS = 477;
/** The part of it that grows with the phone's text size. */
const TEXTS = 120;
const SMALLEST_RING = 130;

/** The ring of a goal around the figure. A low screen has a small one and still shows the controls. */
export function FigureRing({children, ...ring}: ComponentProps<typeof CircleProgressIndicator>) {
  const {height, fontScale} = useWindowDimensions();
  const {top, bottom} = useSafeAreaInsets();
  const room = height - top - bottom - SURROUNDINGS - TEXTS * (fontScale - 1);
  const ringSize = Math.round(Math.min(calcWidth(240), Math.max(room, SMALLEST_RING)));
  const lineWidth = Math.round((ringSize * 14) / 240);
  const size = ringSize - 2 * lineWidth;
  return (
    <CircleProgressIndicator {...ring} counterBorder={lineWidth} counterSize={ringSize}>
      {/* Round, as the ring cuts the figure off. */}
      <View style={[styles.figure, {width: size, height: size, borderRadius: size / 2}]}>
        {children}
      </View>
    </CircleProgressIndicator>
  );
}

const styles = StyleSheet.create({figure: {overflow: 'hidden'}});

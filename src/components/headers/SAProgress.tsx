import {useEffect, useEffectEvent, useState} from 'react';
import {Animated, Easing, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {useControlName} from '@/components/common/useControlName';
import {SensorState} from '@/hooks/useTavo';
import {colors} from '@/theme/colors';
import {calcHeight, calcWidth} from '@/utils/sizeUtils';

const SEGMENT_WIDTH = calcWidth(78.5);
/** ms */
const SLIDE_DURATION = 700;

interface SAProgressProps {
  tavoDeviceState: SensorState;
  containerStyle?: StyleProp<ViewStyle>;
}

/** How far the first steps have come. Pairing is the second of four, and fills while it searches. */
export function SAProgress({tavoDeviceState, containerStyle}: SAProgressProps) {
  const label = useControlName('progress');
  const [offset] = useState(() => new Animated.Value(-2 * SEGMENT_WIDTH));

  const slideTo = useEffectEvent((shownShare: number) =>
    Animated.timing(offset, {
      toValue: (shownShare - 1) * SEGMENT_WIDTH,
      duration: SLIDE_DURATION,
      easing: Easing.inOut(Easing.quad),
      useNativeDriver: true,
    }).start(),
  );

  useEffect(() => slideTo(0.05), []);
  useEffect(() => {
    if (tavoDeviceState === SensorState.SEARCHING) {
      slideTo(0.45);
    }
  }, [tavoDeviceState]);
  useEffect(() => () => offset.stopAnimation(), [offset]);

  return (
    <View
      accessibilityLabel={label}
      accessibilityRole="progressbar"
      style={[styles.row, containerStyle]}
    >
      <View style={styles.segment}>
        <View style={styles.fill} />
      </View>
      <View style={styles.segment}>
        <Animated.View style={[styles.fill, {transform: [{translateX: offset}]}]} />
      </View>
      <View style={styles.segment} />
      <View style={styles.segment} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'space-between'},
  segment: {
    width: SEGMENT_WIDTH,
    height: calcHeight(4),
    borderRadius: calcHeight(2),
    overflow: 'hidden',
    backgroundColor: colors.athens_grey,
  },
  fill: {flex: 1, backgroundColor: colors.primary},
});

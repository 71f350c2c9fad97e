import {arc, type PieArcDatum, pie} from 'd3-shape';
import {type ReactNode, useEffect, useRef, useState} from 'react';
import {Animated, StyleSheet, View} from 'react-native';
import {G, Path, Svg} from 'react-native-svg';
import {colors} from '@/theme/colors';

const SIZE = 100;
const RADIUS = SIZE / 2;
const LINE_WIDTH = 10;
/** ms */
const TURN_DURATION = 500;
/** Radians between two slices. */
const GAP = (5 * Math.PI) / 180;
/** One that is thinner than the gap would vanish in it. */
const MAX_RATIO_WITH_GAP = 100;

const drawSlice = arc<PieArcDatum<number>>()
  .innerRadius(RADIUS - LINE_WIDTH)
  .outerRadius(RADIUS)
  .cornerRadius(LINE_WIDTH / 2);

interface RingChartProps {
  /** The share of the first slice, 0 to 1. Without one the ring is empty. */
  share: number | undefined;
  sliceColors: readonly [first: string, second: string];
  /** Shown in the centre. */
  children: ReactNode;
}

/** Two shares of a whole. */
export function RingChart({share, sliceColors, children}: RingChartProps) {
  const shownShare = useTurningShare(share ?? 0);
  const values = share === undefined ? [1, 0] : [shownShare, 1 - shownShare];
  const slices = pie<number>()
    .sort(null)
    .padAngle(hasGap(share) ? GAP : 0)(values);
  return (
    <View style={styles.chart}>
      <Svg height={SIZE} width={SIZE}>
        <G x={RADIUS} y={RADIUS}>
          {slices.map(slice => (
            <Path
              d={drawSlice(slice) ?? ''}
              fill={share === undefined ? colors.grey : sliceColors[slice.index]}
              key={slice.index}
            />
          ))}
        </G>
      </Svg>
      <View style={styles.centre}>{children}</View>
    </View>
  );
}

const hasGap = (share = 0): boolean => {
  const smallShare = Math.min(share, 1 - share);
  return smallShare > 0 && 1 - smallShare <= smallShare * MAX_RATIO_WITH_GAP;
};

/** Turns to each new share. */
function useTurningShare(share: number): number {
  const [shown, setShown] = useState(share);
  const newestShown = useRef(share);
  useEffect(() => {
    const from = newestShown.current;
    if (from === share) {
      return;
    }
    const progress = new Animated.Value(0);
    progress.addListener(({value}) => {
      newestShown.current = from + (share - from) * value;
      setShown(newestShown.current);
    });
    const turning = Animated.timing(progress, {
      toValue: 1,
      duration: TURN_DURATION,
      useNativeDriver: false,
    });
    turning.start();
    return () => turning.stop();
  }, [share]);
  return shown;
}

const styles = StyleSheet.create({
  chart: {width: SIZE, height: SIZE},
  centre: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
});

import {memo, useMemo} from 'react';
import {StyleSheet, View} from 'react-native';
import {Circle, Rect, Svg} from 'react-native-svg';
import {SvgView} from '@/components/atoms/SvgView';
import {automationIDs} from '@/constants/automationIDs';
import {colors} from '@/theme/colors';
import {useControlName} from './useControlName';

interface DotsProgressIndicatorProps {
  /** One value: up to where the bar is filled. */
  values?: number[];
  /** Points. */
  sliderLength?: number;
  min?: number;
  /** The number of dots too. */
  max?: number;
}

const HEIGHT = 8;

/** A filled bar over a dotted track. */
export const DotsProgressIndicator = memo(function DotsProgressIndicator({
  values = [],
  sliderLength = 0,
  min = 0,
  max = 0,
}: DotsProgressIndicatorProps) {
  const label = useControlName('progress');
  const [value = min] = values;
  const share = max > min ? Math.min(Math.max((value - min) / (max - min), 0), 1) : 0;

  const track = useMemo(
    () => (
      <Svg height={HEIGHT} width="100%">
        <Rect fill={colors.inactive} height={HEIGHT} opacity={0.1} rx={HEIGHT / 2} width="100%" />
        {Array.from({length: max}, (_, dot) => (
          <Circle
            cx={`${(dot * 100) / max}%`}
            cy={HEIGHT / 2}
            fill={colors.inactive}
            // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place
            key={dot}
            opacity={0.2}
            r={2}
          />
        ))}
      </Svg>
    ),
    [max],
  );

  return (
    <View
      accessibilityLabel={label}
      accessibilityRole="progressbar"
      aria-valuemax={max}
      aria-valuemin={min}
      aria-valuenow={value}
      style={{width: sliderLength}}
      testID={automationIDs.progressBar}
    >
      <View style={[styles.fill, {width: Math.max(share * sliderLength, HEIGHT)}]} />
      <SvgView style={styles.track} svg={track} testID={automationIDs.progressBarBackground} />
    </View>
  );
});

const styles = StyleSheet.create({
  fill: {height: HEIGHT, borderRadius: HEIGHT / 2, backgroundColor: colors.correct},
  track: {...StyleSheet.absoluteFill},
});

/*
 * Draws a scale with a needle on it and lets DragBar handle touch and accessibility. The component
 * is controlled: it keeps no value of its own, so the needle moves only once the parent passes
 * back what onChange reported.
 */
import {StyleSheet, View} from 'react-native';
import {DragBar} from '@/components/atoms/DragBar';
import {icons} from '@/components/icons/icons';
import {colors} from '@/theme/colors';

/**
 * Max must be greater than min, because the needle's place is a division by their difference. With
 * 170 on a scale from 50 to 250 and a length of 180, the left edge is at 0.6 * (180 - 24) = 93.6.
 */
interface MeasureSliderProps {
  value: number;
  min: number;
  max: number;
  /** In points. */
  length: number;
  isVertical?: boolean;
  /** Gets whole values. */
  onChange: (value: number) => void;
  accessibilityLabel: string;
  /** The value in the unit that is shown. */
  valueText: string;
}

/** A needle on a scale. */
export const MeasureSlider = ({
  value,
  min,
  max,
  length,
  isVertical = false,
  onChange,
  accessibilityLabel,
  valueText,
}: MeasureSliderProps) => (
  <DragBar
    accessibilityLabel={accessibilityLabel}
    inset={NEEDLE_WIDTH / 2}
    isVertical={isVertical}
    length={length}
    max={max}
    min={min}
    onChange={wanted => onChange(Math.round(wanted))}
    onEnd={() => {}}
    stride={1}
    style={[styles.touchArea, isVertical ? styles.column : styles.row]}
    value={value}
    valueText={valueText}
  >
    {/* Drawn lying; turned, its left end is at the bottom. */}
    <View pointerEvents="none" style={[{width: length}, styles.row, isVertical && styles.upright]}>
      <icons.MeasureScale height={24} preserveAspectRatio="none" width={length} />
      <View
        style={[styles.needle, {left: ((value - min) / (max - min)) * (length - NEEDLE_WIDTH)}]}
      >
        <icons.MeasureNeedle color={colors.blue_corp} height={NEEDLE_HEIGHT} width={NEEDLE_WIDTH} />
      </View>
    </View>
  </DragBar>
);

const NEEDLE_WIDTH = 24;
/**
 * Also the thickness of the touch area, as height when lying and as width when upright.
 */
const NEEDLE_HEIGHT = 70;

const styles = StyleSheet.create({
  touchArea: {alignItems: 'center', justifyContent: 'center'},
  row: {height: NEEDLE_HEIGHT},
  column: {width: NEEDLE_HEIGHT},
  upright: {transform: [{rotate: '-90deg'}]},
  needle: {position: 'absolute', top: 0},
});

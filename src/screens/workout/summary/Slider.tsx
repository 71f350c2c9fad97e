import {useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {DragBar} from '@/components/atoms/DragBar';
import {icons} from '@/components/icons/icons';

interface SliderProps {
  value: number;
  min: number;
  max: number;
  /** Between the first and the last value, in points. */
  sliderLength: number;
  /** It has been touched. */
  isDragging: boolean;
  setStart: () => void;
  /** Called when the thumb is let go. */
  onChange: (value: number) => void;
  accessibilityLabel: string;
  testID?: string;
}

const THUMB = 32;
const TOUCH_HEIGHT = 48;
/** Width and height of the bars above the slider, which reach a little beyond it. */
const BARS = {width: 364, height: 43, lengthBetween: 327};

/** A thumb in whole steps, under bars that grow with the value. */
export function Slider({
  value,
  min,
  max,
  sliderLength,
  isDragging,
  setStart,
  onChange,
  accessibilityLabel,
  testID,
}: SliderProps) {
  const [shown, setShown] = useState(value);
  // A key press moves the thumb and lets it go in one step, before anything is drawn.
  const newest = useRef(value);
  const scale = sliderLength / BARS.lengthBetween;
  const Bars = isDragging ? icons.IconSliderActive : icons.IconSliderInactive;

  return (
    <View style={styles.slider}>
      <Bars height={BARS.height * scale} width={BARS.width * scale} />
      <DragBar
        accessibilityLabel={accessibilityLabel}
        length={sliderLength}
        max={max}
        min={min}
        onChange={place => {
          newest.current = Math.round(place);
          setShown(newest.current);
        }}
        onEnd={() => onChange(newest.current)}
        onStart={setStart}
        stride={1}
        style={styles.touchArea}
        testID={testID}
        value={shown}
      >
        <View
          style={[styles.thumb, {left: ((shown - min) / (max - min)) * sliderLength - THUMB / 2}]}
        >
          <icons.IconSliderThumb />
        </View>
      </DragBar>
    </View>
  );
}

const styles = StyleSheet.create({
  slider: {alignItems: 'center', gap: 5},
  touchArea: {height: TOUCH_HEIGHT, justifyContent: 'center'},
  thumb: {position: 'absolute', width: THUMB, height: THUMB, pointerEvents: 'none'},
});

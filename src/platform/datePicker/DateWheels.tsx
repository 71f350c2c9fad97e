import {useEffect, useRef} from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Pressable,
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
  Text,
  View,
} from 'react-native';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {useNewest} from '@/utils/useNewest';
import {type DatePart, turnWheel, wheelValues} from './dateWheelValues';
import type {SystemDatePickerProps} from './types';

const ROW_HEIGHT = 44;
const ROWS_IN_VIEW = 5;
/** ms without a movement after which a wheel has come to rest */
const REST = 120;

/** Day, month and year side by side, in the manner of the phone's own picker. */
export function DateWheels({value, latest, language, onPick}: SystemDatePickerProps) {
  const values = wheelValues(value, latest);
  const monthName = new Intl.DateTimeFormat(language, {month: 'long'});

  const wheel = (part: DatePart, selected: number, label: (value: number) => string = String) => (
    <Wheel
      labels={values[part].map(label)}
      onTurn={index => onPick(turnWheel(value, part, values[part][index] ?? selected, latest))}
      selected={values[part].indexOf(selected)}
    />
  );

  return (
    <View style={styles.wheels}>
      <View style={styles.selection} />
      {wheel('day', value.getDate())}
      {wheel('month', value.getMonth(), month => monthName.format(new Date(2000, month, 1)))}
      {wheel('year', value.getFullYear())}
    </View>
  );
}

interface WheelProps {
  labels: string[];
  selected: number;
  onTurn: (index: number) => void;
}

function Wheel({labels, selected, onTurn}: WheelProps) {
  const scroll = useRef<ScrollViewInstance>(null);
  const isTurned = useRef(false);
  useEffect(() => {
    scroll.current?.scrollTo({y: selected * ROW_HEIGHT, animated: isTurned.current});
    isTurned.current = true;
  }, [selected]);

  const newest = useNewest({selected, onTurn});
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(rest.current), []);

  const handleScroll = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {y} = nativeEvent.contentOffset;
    clearTimeout(rest.current);
    rest.current = setTimeout(() => {
      const index = Math.round(y / ROW_HEIGHT);
      if (index !== newest.current.selected) {
        newest.current.onTurn(index);
      } else if (y !== index * ROW_HEIGHT) {
        scroll.current?.scrollTo({y: index * ROW_HEIGHT, animated: true});
      }
    }, REST);
  };

  return (
    <ScrollView
      ref={scroll}
      contentContainerStyle={styles.rows}
      onScroll={handleScroll}
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
      style={styles.wheel}
    >
      {labels.map((label, index) => (
        <Pressable
          key={label}
          accessibilityLabel={label}
          accessibilityRole="radio"
          aria-checked={index === selected}
          onPress={() => onTurn(index)}
          style={styles.row}
        >
          <Text
            // As the pickers of the systems.
            maxFontSizeMultiplier={1}
            style={index === selected ? styles.selectedLabel : styles.label}
          >
            {label}
          </Text>
        </Pressable>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  wheels: {flexDirection: 'row', alignSelf: 'stretch', height: ROW_HEIGHT * ROWS_IN_VIEW},
  selection: {
    position: 'absolute',
    top: ROW_HEIGHT * 2,
    left: 0,
    right: 0,
    height: ROW_HEIGHT,
    borderRadius: 8,
    backgroundColor: colors.light_grey2,
  },
  wheel: {flex: 1},
  rows: {paddingVertical: ROW_HEIGHT * 2},
  row: {height: ROW_HEIGHT, alignItems: 'center', justifyContent: 'center'},
  label: typography.body_large.GreyRegular,
  selectedLabel: typography.body_large.DarkSemiBold,
});

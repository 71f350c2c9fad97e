/*
 * Sets up SelectMeasure for heights from 50 to 250, with an upright slider that starts at 170.
 */
import {StyleSheet, View} from 'react-native';
import {heightConverter} from '@/utils/userUtils';
import {ModalEnum} from '../account/dialogs/ModalEnum';
import {type Measure, SelectMeasure, type SelectMeasureProps} from './SelectMeasure';

type HeightUnit = 'cm' | 'ft';

/**
 * Centimetres must stay first in units, as the slider and the stored value use that unit. A
 * missing or unknown unit falls back to the second, feet.
 */
const HEIGHT: Measure<HeightUnit> = {
  label: 'height',
  displayName: ModalEnum.selectHeight,
  min: 50,
  max: 250,
  start: 170,
  units: ['cm', 'ft'],
  unitTexts: {cm: 'cm', ft: 'ft'},
  convert: heightConverter,
  slider: {length: 180, isVertical: true},
  // Three equal columns, so a longer value text doesn't push the slider aside.
  arrange: ({slider, value, unitSwitch}) => (
    <View style={styles.row}>
      <View style={styles.third}>{slider}</View>
      <View style={styles.third}>{value}</View>
      <View style={styles.third}>{unitSwitch}</View>
    </View>
  ),
};

/** In centimetres, whatever unit is shown. */
export const SelectHeight = (props: SelectMeasureProps<HeightUnit>) => (
  <SelectMeasure {...props} measure={HEIGHT} />
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center'},
  third: {flex: 1, alignItems: 'center'},
});

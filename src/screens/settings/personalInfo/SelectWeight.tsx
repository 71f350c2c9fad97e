/*
 * Sets up SelectMeasure for weights from 10 to 350, with a lying slider that starts at 70.
 */
import {StyleSheet, View} from 'react-native';
import {SCREEN_WIDTH} from '@/constants/appConstants';
import {weightConverter} from '@/utils/userUtils';
import {ModalEnum} from '../account/dialogs/ModalEnum';
import {type Measure, SelectMeasure, type SelectMeasureProps} from './SelectMeasure';

type WeightUnit = 'kg' | 'lbs';

/**
 * Kilograms must stay first in units, as the number is kept in them. The slider takes the screen's
 * width less 48, the sheet's padding of 24 on both sides, up to 340: a width of 375 gives 327.
 */
const WEIGHT: Measure<WeightUnit> = {
  label: 'weight',
  displayName: ModalEnum.selectWeight,
  min: 10,
  max: 350,
  start: 70,
  units: ['kg', 'lbs'],
  unitTexts: {kg: 'Kg', lbs: 'lbs'},
  convert: weightConverter,
  slider: {length: Math.min(340, SCREEN_WIDTH - 48)},
  arrange: ({slider, value, unitSwitch}) => (
    <View style={styles.column}>
      <View style={styles.switch}>{unitSwitch}</View>
      {value}
      {slider}
    </View>
  ),
};

/** In kilograms, whatever unit is shown. */
export const SelectWeight = (props: SelectMeasureProps<WeightUnit>) => (
  <SelectMeasure {...props} measure={WEIGHT} />
);

const styles = StyleSheet.create({
  column: {alignItems: 'center', gap: 16},
  switch: {alignSelf: 'flex-end'},
});

/*
 * Shows a stored measure as a field and edits it in a sheet with a slider, a value text and a unit
 * switch. What differs between measures comes in a Measure object, including the layout of the
 * sheet. Moving the needle or the switch changes only local state; OK hands number and unit to the
 * parent through onSet. The number stays in the first unit throughout, and convert makes the text
 * for the unit that is shown.
 */
import {type ReactNode, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {LabeledSegmentToggle} from '@/components/atoms/LabeledSegmentToggle';
import {Text} from '@/components/common/Text';
import {Dialog} from '@/components/dialogs/Dialog';
import {Modal} from '@/components/dialogs/modal/Modal';
import {framed, PickerField} from '@/components/dialogs/PickerField';
import {useDialog} from '@/components/dialogs/useDialog';
import {Button} from '@/components/molecules/Button';
import {automationIDs} from '@/constants/automationIDs';
import type {TextKey} from '@/i18n/i18n';
import {useTranslation} from '@/i18n/useTranslation';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import type {MeasureText} from '@/utils/userUtils';
import {MeasureSlider} from './MeasureSlider';

const ids = {
  label: automationIDs.selectLabel,
  value: automationIDs.selectItemLabel,
  chevron: automationIDs.selectChevron,
};

/** What is measured. The slider works in the first unit, in which the value is stored. */
export interface Measure<Unit extends string> {
  /**
   * Serves as the field's label, the title of the sheet and the slider's accessibility label.
   */
  label: TextKey;
  displayName: string;
  /**
   * Both limits are in the first unit, like start, and don't change with the switch.
   */
  min: number;
  max: number;
  /** Where the needle stands until there is a value. */
  start: number;
  /** From left to right on the switch, with the texts behind the value. */
  units: readonly [unit: Unit, other: Unit];
  unitTexts: Readonly<Record<Unit, string>>;
  /**
   * Takes the value in the first unit, whatever unit is asked for, and must cope with a missing
   * value, as the field passes one until something is stored.
   */
  convert: (value: number | null | undefined, unit: Unit) => MeasureText;
  slider: {length: number; isVertical?: boolean};
  /** Where the parts of the sheet stand. */
  arrange: (parts: {slider: ReactNode; value: ReactNode; unitSwitch: ReactNode}) => ReactNode;
}

export interface SelectMeasureProps<Unit extends string> {
  value: number | null | undefined;
  /**
   * A missing or unknown unit makes the component start with the second one of the measure.
   */
  unit: Unit | null | undefined;
  /** The value is missing while there was none and the user has not moved the needle. */
  onSet: (value: number | null | undefined, unit: Unit) => void;
}

/** A field that shows a measure and opens a sheet with a slider. */
export function SelectMeasure<Unit extends string>({
  measure,
  value,
  unit: givenUnit,
  onSet,
}: SelectMeasureProps<Unit> & {measure: Measure<Unit>}) {
  const {label, displayName, min, max, start, units, unitTexts, convert, slider, arrange} = measure;
  const {t} = useTranslation();
  const {isVisible, sheet, show, hide} = useDialog();
  // Undefined until the needle moves, which keeps the starting position apart from a real choice.
  const [moved, setMoved] = useState<number>();
  // Not limited to the scale. The needle alone is clamped: with a stored 400 on a scale up to 350
  // it stands at 350, yet OK without a move passes on 400. A missing value or 0 puts the needle at
  // start.
  const chosen = moved ?? value;
  // The given unit counts only at the first render; from then on the switch decides. Switching
  // converts nothing but the text, so going back and forth can't add rounding errors to the
  // number.
  const [unit, setUnit] = useState(() => units.find(known => known === givenUnit) ?? units[1]);

  // Reports even if the needle was not moved, so a change of the unit alone reaches the parent
  // too.
  const accept = () => {
    onSet(chosen, unit);
    void hide();
  };

  return (
    <>
      <PickerField
        ids={ids}
        isOpen={isVisible}
        isPII
        label={label}
        onPress={show}
        style={framed}
        value={convert(value, unit).valueWithUnit}
      />
      <Modal {...sheet} displayName={displayName} onClose={() => void hide()}>
        <Dialog hideClose>
          <View style={styles.sheet}>
            <Text accessibilityRole="header" style={styles.title}>
              {label}
            </Text>
            {arrange({
              slider: (
                <MeasureSlider
                  {...slider}
                  accessibilityLabel={t(label)}
                  max={max}
                  min={min}
                  onChange={setMoved}
                  value={Math.min(Math.max(chosen || start, min), max)}
                  valueText={convert(chosen, unit).valueWithUnit}
                />
              ),
              value: (
                <Text isNotTranslated isPII style={styles.value}>
                  {`${convert(chosen, unit).value || '–'} ${unitTexts[unit]}`}
                </Text>
              ),
              unitSwitch: (
                <LabeledSegmentToggle
                  labelOff={units[0].toUpperCase()}
                  labelOn={units[1].toUpperCase()}
                  labelsIsNotTranslated
                  onValueChange={isOther => setUnit(units[isOther ? 1 : 0])}
                  thumbColor={colors.blue_corp}
                  value={unit === units[1]}
                />
              ),
            })}
            <Button isNotTranslated onPress={accept} style={styles.button}>
              OK
            </Button>
          </View>
        </Dialog>
      </Modal>
    </>
  );
}

const styles = StyleSheet.create({
  sheet: {alignSelf: 'stretch', paddingTop: 32, paddingHorizontal: 24},
  title: {...typography.subtitle.DarkSemiBold, marginBottom: 16, textAlign: 'center'},
  value: {...typography.title.DarkSemiBold, textAlign: 'center'},
  button: {marginTop: 24},
});

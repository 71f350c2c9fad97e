/*
 * Draws a floating list of options, one row per option, and hands the tapped option back through
 * onPress. It keeps no state of its own: the caller supplies the options and the selected one, so
 * the tick and the grey background move once the caller passes a new selection. A tap doesn't
 * close the list either; that is left to the onPress handler.
 */
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {colors} from '@/theme/colors';
import {COLUMN_LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';
import {IconTick} from '../../drawings/icons';
import type {ComparisonOption} from './comparison';

interface AssessmentComparisonOptionsDialogProps {
  /**
   * Shown in the given order. The titles double as React keys, so two options must not share one.
   */
  options: readonly ComparisonOption[];
  /**
   * Compared by identity, so it has to be the same object as in options. An equal copy, or
   * undefined, leaves all rows without a tick.
   */
  selected: ComparisonOption | undefined;
  onPress: (option: ComparisonOption) => void;
}

/** The assessments to compare with. It hangs below the row that it stands in, over the tab's content. */
export const AssessmentComparisonOptionsDialog = ({
  options,
  selected,
  onPress,
}: AssessmentComparisonOptionsDialogProps) => (
  <View style={styles.box}>
    {options.map(option => (
      <AssessmentOptionsItem
        isSelected={option === selected}
        key={option.title}
        onPress={() => onPress(option)}
        title={option.title}
      />
    ))}
  </View>
);

interface AssessmentOptionsItemProps {
  title: string;
  isSelected: boolean;
  onPress: () => void;
}

/**
 * The tick is mounted just for the selected row, and the row's radio role with aria-checked tells
 * screen readers the same.
 */
const AssessmentOptionsItem = ({title, isSelected, onPress}: AssessmentOptionsItemProps) => (
  <TouchableOpacity
    accessibilityRole="radio"
    aria-checked={isSelected}
    onPress={onPress}
    style={[styles.option, isSelected && styles.selected]}
  >
    <Text isNotTranslated maxFontSizeMultiplier={COLUMN_LABEL_SIZE_LIMIT} style={styles.title}>
      {title}
    </Text>
    {isSelected && (
      <SvgView
        svg={<IconTick />}
        testID={vexaAutomationIDs.bodyScoringAssessmentComparisonOptionSelectedIcon}
      />
    )}
  </TouchableOpacity>
);

/**
 * The box is out of the layout flow: top at 100% starts it at the lower edge of its parent, and
 * marginTop leaves a gap of 12. The title may shrink, so that a long one wraps and leaves room for
 * the tick. Rows are at least 44 high, but grow with larger text.
 */
const styles = StyleSheet.create({
  title: {...typography.body_medium.DarkMedium, flexShrink: 1},
  box: {
    position: 'absolute',
    top: '100%',
    right: 24,
    marginTop: 12,
    gap: 8,
    padding: 8,
    borderWidth: 1,
    borderColor: colors.athens_grey,
    borderRadius: 10,
    backgroundColor: colors.white,
    boxShadow: [{offsetX: 0, offsetY: 8, blurRadius: 16, color: colors.transparent_twenty_percent}],
  },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 44,
    paddingHorizontal: 12,
    borderRadius: 6,
  },
  selected: {backgroundColor: colors.grey_shade2},
});

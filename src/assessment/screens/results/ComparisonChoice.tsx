/*
 * Renders a phrase, a pressable title and a chevron as siblings without a container, so the parent
 * has to lay them out in a row. It holds no state: a tap on the title calls onPress, and the
 * caller passes back isOpen, which is announced to screen readers as expanded.
 */
import {StyleSheet} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {smallLink} from '@/theme/smallLink';
import {COLUMN_LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';

interface ComparisonChoiceProps {
  title: string;
  /** The list of assessments is up. */
  isOpen: boolean;
  /**
   * Attached to the title alone; the words before it and the chevron don't react to a tap by
   * themselves.
   */
  onPress: () => void;
}

/** Names the assessment that the shown one is compared with. A tap offers others. */
export const ComparisonChoice = ({title, isOpen, onPress}: ComparisonChoiceProps) => (
  <>
    <Text
      isNotTranslated
      maxFontSizeMultiplier={COLUMN_LABEL_SIZE_LIMIT}
      style={typography.body_medium.GreyRegular}
    >
      {'Compare with '}
    </Text>
    <Text
      accessibilityRole="button"
      accessibilityState={{expanded: isOpen}}
      isNotTranslated
      maxFontSizeMultiplier={COLUMN_LABEL_SIZE_LIMIT}
      onPress={onPress}
      style={styles.title}
      testID={vexaAutomationIDs.bodyScoringComparisonAssessmentTypeText}
    >
      {title}
    </Text>
    <SvgView
      svg={<icons.IconChevronDown />}
      testID={vexaAutomationIDs.bodyScoringComparisonChevronDownIcon}
    />
  </>
);

/**
 * The vertical padding makes the title easier to hit. It comes after the spread, so it wins over
 * any such padding in smallLink.
 */
const styles = StyleSheet.create({
  title: {...smallLink, paddingVertical: 12},
});

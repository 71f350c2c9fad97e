/*
 * Shows a change as an icon and a number without a sign. The sign of the score picks an entry of
 * directions, which supplies the icon, its spoken name and the text colour together, so the three
 * can't disagree.
 */
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {type TextSize, typography} from '@/theme/typography';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';
import {IconArrowDown, IconArrowUp, IconMinus} from '../../drawings/icons';

interface ComparisonScoreProps {
  /** The change, rounded. */
  score: number;
  /**
   * Applied after the row's own style, so it can override it.
   */
  style?: StyleProp<ViewStyle>;
  /** Of the arrow. */
  size?: number;
  textSize?: TextSize;
}

/**
 * Each textStyle has to exist for the text sizes in typography, where it is looked up; "as const"
 * keeps the exact names for that typed lookup. The name is what screen readers get, since the
 * number doesn't tell the direction.
 */
const directions = {
  up: {Icon: IconArrowUp, name: 'better', textStyle: 'GreenFormSemiBold'},
  down: {Icon: IconArrowDown, name: 'worse', textStyle: 'RedFormSemiBold'},
  none: {Icon: IconMinus, name: 'unchanged', textStyle: 'GreySemiBold'},
} as const;

/**
 * Relies on a rounded change: 0.04 has to arrive as 0 to count as unchanged. A change of -0.5
 * gives "down", and the text then shows 0.5.
 */
function getDirection(change: number): keyof typeof directions {
  if (change === 0) {
    return 'none';
  }
  return change > 0 ? 'up' : 'down';
}

/** How much a score has changed since another assessment. */
export function ComparisonScore({
  score,
  style,
  size = 12,
  textSize = 'caption',
}: ComparisonScoreProps) {
  const {Icon, name, textStyle} = directions[getDirection(score)];
  return (
    <View style={[styles.row, style]}>
      <SvgView
        accessibilityLabel={name}
        accessible
        svg={<Icon height={size} width={size} />}
        testID={vexaAutomationIDs.bodyScoringComparisonAssessmentTypeIcon}
      />
      <Text isNotTranslated maxFontSizeMultiplier={1} style={typography[textSize][textStyle]}>
        {String(Math.abs(score))}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({row: {flexDirection: 'row', alignItems: 'center', gap: 2}});

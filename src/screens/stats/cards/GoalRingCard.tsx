/*
 * Draws a card with a ring that fills towards a goal, an icon inside the ring and the minutes
 * below it. A single hook decides from the day, the value and the goal which icon appears, whether
 * there is confetti and how the text looks; the rest is layout. The cards for posture and for
 * movement differ only in what they pass in.
 */
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {
  CircleProgressIndicator,
  ProgressText,
  ProgressTextFontSize,
} from '@/components/common/progressIndicators';
import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import type {TextKey} from '@/i18n/i18n';
import {colors} from '@/theme/colors';
import {calcHeight, calcWidth} from '@/utils/sizeUtils';
import {StatsCard} from './StatsCard';
import {StatsCardHeader} from './StatsCardHeader';
import {DailyGoalCardInnerCircleSvg, useDGCardStateManager} from './useDGCardStateManager';

/**
 * Value and goal have the same unit, so they can be compared without conversion. Either may be
 * missing and is then handed on as undefined.
 */
interface GoalRingCardProps {
  title: TextKey;
  /** Minutes, as the goal. */
  value?: number;
  goal?: number;
  isToday: boolean;
  toggleInfoPopup: () => void;
  cardStyle?: StyleProp<ViewStyle>;
}

/** Minutes of a day against their goal. */
export function GoalRingCard({
  title,
  value,
  goal,
  isToday,
  toggleInfoPopup,
  cardStyle,
}: GoalRingCardProps) {
  const {innerCircleSvg, showConfetti, activeText} = useDGCardStateManager(isToday, value, goal);
  // The same confetti picture stands on both sides of the ring, with the left one turned half a
  // circle. The minutes ignore the system's font scaling, because two of these cards can share a
  // row.
  return (
    <StatsCard cardStyle={cardStyle}>
      <StatsCardHeader isNarrow onPress={toggleInfoPopup} title={title} />
      <View style={styles.goal}>
        <View style={styles.ring}>
          {showConfetti && <icons.IconConfetti style={styles.leftConfetti} />}
          <CircleProgressIndicator
            backgroundColor={colors.light_grey}
            counterBorder={4}
            counterSize={RING_SIZE}
            currentValue={value}
            targetValue={goal}
          >
            <SvgView
              svg={innerCircleIcons[innerCircleSvg]}
              testID={automationIDs.circleProgressIcon}
            />
          </CircleProgressIndicator>
          {showConfetti && <icons.IconConfetti />}
        </View>
        <View style={styles.minutes}>
          <ProgressText
            active={activeText}
            currentValue={value}
            fontSize={ProgressTextFontSize.TITLE}
            maxFontSizeMultiplier={1}
            targetValue={goal}
          />
        </View>
      </View>
    </StatsCard>
  );
}

/** For a card that shares a row. */
export const fillWidth: ViewStyle = {
  flex: 1,
  width: 'auto',
  marginHorizontal: 0,
  marginBottom: 0,
};

/**
 * Worked out once, when the module loads.
 */
const RING_SIZE = calcHeight(48);

/**
 * The elements are created once and shared by the cards. The lookup has no fallback, so each state
 * that the hook can return needs an entry here.
 */
const innerCircleIcons = {
  [DailyGoalCardInnerCircleSvg.inactive]: <icons.IconArrowUpInactive height={15} width={12} />,
  [DailyGoalCardInnerCircleSvg.active]: (
    <icons.IconUptime color={colors.primary} height={15} width={12} />
  ),
  [DailyGoalCardInnerCircleSvg.complete]: (
    <icons.IconTrophyUp height={calcHeight(33)} width={calcHeight(33)} />
  ),
};

/**
 * Math.min lets the minutes shrink but not grow: where calcWidth(1) gives 0.9 they are drawn at
 * 0.9, where it gives 1.2 they stay at 1.
 */
const styles = StyleSheet.create({
  // At the foot of the card, also beside a card with a longer title.
  goal: {flexGrow: 1, alignItems: 'center', justifyContent: 'flex-end', gap: 8, marginTop: 12},
  // Three digits on each side fill half of a wide screen.
  minutes: {transform: [{scale: Math.min(1, calcWidth(1))}]},
  ring: {flexDirection: 'row', alignItems: 'center', gap: 8},
  leftConfetti: {transform: [{rotate: '180deg'}]},
});

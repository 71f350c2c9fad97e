/*
 * Draws the trends under a heading with a switch: an average card and an improvement card, either
 * for posture or for movement. The switch is local state, and only the chosen pair is mounted. The
 * selected day's minutes come from the page as props, while the seven days, chart series and
 * baselines are read from the stores, so the section follows a finished read by itself.
 */
import {observer} from 'mobx-react-lite';
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {LabeledSegmentToggle} from '@/components/atoms/LabeledSegmentToggle';
import {Text} from '@/components/common/Text';
import {CARD_WIDTH} from '@/constants/appConstants';
import {useStore} from '@/stores/useStore';
import {typography} from '@/theme/typography';
import type {DayId} from '@/utils/dateUtils';
import {DailyAverageCard} from './cards/DailyAverageCard';
import {MovementAverageCard} from './cards/MovementAverageCard';
import {MovementImprovementCard} from './trends/MovementImprovementCard';
import {UprightImprovementCard} from './trends/UprightImprovementCard';
import type {Explanations} from './useInfoPopup';

/**
 * The selected day's minutes are handed in separately because the seven days come from a read of
 * their own; the average cards receive both.
 */
interface TrendsSectionProps {
  selectedDay: DayId;
  // Minutes of the selected day.
  upTimeInMin: number;
  movingTimeInMin: number;
  isToday: boolean;
  explain: Explanations;
}

/** The last week and half year, of posture or of movement. */
export const TrendsSection = observer(function TrendsSection({
  selectedDay,
  upTimeInMin,
  movingTimeInMin,
  isToday,
  explain,
}: TrendsSectionProps) {
  // The store's values are read during this component's own render, which is what lets the
  // observer track them.
  const {statsStore, postureStore, language} = useStore();
  // Begins with posture. The choice is lost when the section unmounts, for instance when a past
  // day without data replaces the card list.
  const [isMovement, setIsMovement] = useState(false);
  // Common to both average cards. It is a new object at each render, but it is spread into single
  // props, so the memoized cards compare the values and not the object.
  const lastDays = {
    isToday,
    lastSevenDaysStats: statsStore.lastSevenDaysStats,
    selectedDayId: selectedDay,
  };
  // The two branches hold different components, so flipping the switch mounts the other cards
  // afresh, with their local state at its start.
  return (
    <>
      <View style={styles.header}>
        <Text accessibilityRole="header" style={styles.title}>
          trends_over_time
        </Text>
        <LabeledSegmentToggle
          labelOff="Posture"
          labelOn="Kindra"
          labelsIsNotTranslated
          onValueChange={setIsMovement}
          value={isMovement}
        />
      </View>
      {isMovement ? (
        <>
          <MovementAverageCard
            {...lastDays}
            movingTimeInMin={movingTimeInMin}
            toggleInfoPopup={explain.MOVEMENT_AVERAGE}
          />
          <MovementImprovementCard
            chartStats={statsStore.movementChartStats}
            improvementCardInfo={statsStore.movementBaseline}
            lang={language}
            toggleInfoPopup={explain.MOVEMENT_IMPROVEMENT}
          />
        </>
      ) : (
        <>
          <DailyAverageCard
            {...lastDays}
            toggleInfoPopup={explain.DAILY_AVARAGE}
            upTimeInMin={upTimeInMin}
          />
          <UprightImprovementCard
            chartStats={statsStore.chartStats}
            improvementCardInfo={statsStore.chartBaseline}
            lang={language}
            postureGoalData={postureStore.uptimeGoalManager.postureGoalData}
            toggleInfoPopup={explain.IMPROVEMENT}
          />
        </>
      )}
    </>
  );
});

/**
 * The title may shrink and wrap, so a long translation does not push the switch out of the row.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    width: CARD_WIDTH,
    marginTop: 8,
    marginBottom: 16,
    marginHorizontal: 24,
  },
  title: {...typography.subtitle.DarkSemiBold, flexShrink: 1},
});

import {useCallback, useEffect, useMemo, useRef, useState} from 'react';
import {FlatList, type ListViewToken, StyleSheet, View} from 'react-native';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import type {PostureGoalTraining} from '@/database/UserConfigs';
import {useToday} from '@/hooks/useToday';
import {Analytics} from '@/services/analytics/Analytics';
import {createExtraDataForStats} from '@/stores/stats/chartPoints';
import type {StatsByDay} from '@/stores/stats/StatsStore';
import {type DayId, getStatsDatePickerDays, type StatsDatePickerDay} from '@/utils/dateUtils';
import type {AppLanguage} from '@/utils/languages';
import {DatePickerArrow} from './DatePickerArrow';
import {DatePickerHeader} from './DatePickerHeader';
import {DAY_WIDTH, DatePickerItem} from './DatePickerItem';

interface StatsDatePickerProps {
  data?: StatsByDay;
  /** Its goal is today's. */
  postureGoalData: PostureGoalTraining;
  onDayPress?: (dayId: DayId) => void;
  selectedDay?: DayId;
  /** The page around it, as analytics name it. */
  startingPoint?: string;
  /** Nothing lies before it. Without one, only swipes lead to earlier weeks. */
  accountCreationDate?: DayId;
  lang: AppLanguage;
}

type Week = readonly DayId[];

const WEEK_LENGTH = 7;
/** Index of the current week. */
const LAST_WEEK = 2;

/** ms */
const PAGE_TURN_DELAY = 800;

/** How far back each week reaches, for analytics. */
const timeIntervals: readonly string[] = ['last 21 days', 'last 14 days'];
const NO_STATS: StatsByDay = {};

/** This week and the two before it, each day with a ring for its goal. */
export function StatsDatePicker({
  data = NO_STATS,
  postureGoalData: {goalInMin},
  onDayPress,
  selectedDay,
  startingPoint = AnalyticScreens.Posture,
  accountCreationDate,
  lang,
}: StatsDatePickerProps) {
  const isPostureScreen = startingPoint === AnalyticScreens.Posture;
  const today = useToday();
  const date = selectedDay ?? today;
  const [week, setWeek] = useState(LAST_WEEK);
  const list = useRef<FlatList<Week>>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another day may begin another week
  const days = useMemo(() => getStatsDatePickerDays(), [today]);
  const weeks = useMemo(() => toWeeks(days), [days]);
  const entries = useMemo(
    () => createExtraDataForStats(days, data, goalInMin),
    [days, data, goalInMin],
  );

  const goToWeek = useCallback((target: number) => {
    if (target >= 0 && target <= LAST_WEEK) {
      list.current?.scrollToIndex({index: target, animated: true});
      setWeek(target);
    }
  }, []);

  useEffect(() => {
    const index = days.findIndex(({values}) => values.dayId === selectedDay);
    if (index < 0) {
      return;
    }
    const timer = setTimeout(() => goToWeek(Math.floor(index / WEEK_LENGTH)), PAGE_TURN_DELAY);
    return () => clearTimeout(timer);
  }, [days, selectedDay, goToWeek]);

  const weekInView = useRef(LAST_WEEK);
  const handleWeekInView = useCallback(
    ({viewableItems: [first]}: {viewableItems: ListViewToken[]}) => {
      if (typeof first?.index !== 'number') {
        return;
      }
      if (first.index < weekInView.current) {
        void Analytics.sendEvent(AnalyticEvents.mini_stats_week_changed, {
          [AnalyticProperties.timeInterval]: timeIntervals[first.index],
        });
      }
      weekInView.current = first.index;
      setWeek(first.index);
    },
    [],
  );

  /** The earlier weeks are drawn a moment later. Safari would turn to one of them then. */
  const stayAtWeek = () => list.current?.scrollToIndex({index: week, animated: false});

  const monday = weeks[week]?.[0] ?? today;
  const isNewUser =
    accountCreationDate !== undefined && week === LAST_WEEK && monday <= accountCreationDate;
  const isFirstWeek =
    week === 0 || accountCreationDate === undefined || monday < accountCreationDate;

  return (
    <View style={styles.picker}>
      <DatePickerHeader date={date} isStatsScreen={startingPoint === AnalyticScreens.Stats} />
      <View style={styles.row}>
        <DatePickerArrow
          disabled={isFirstWeek}
          isPostureScreen={isPostureScreen}
          isShow={!isNewUser}
          left
          onPress={() => goToWeek(week - 1)}
        />
        <FlatList
          data={weeks}
          extraData={[entries, date, lang, onDayPress]}
          getItemLayout={getItemLayout}
          horizontal
          initialNumToRender={weeks.length}
          initialScrollIndex={LAST_WEEK}
          onViewableItemsChanged={handleWeekInView}
          pagingEnabled
          ref={list}
          renderItem={({item, index}) => (
            <View onLayout={index === 0 ? stayAtWeek : undefined} style={styles.row}>
              {item.map(dayId => (
                <DatePickerItem
                  dailyGoal={entries[dayId]?.goal ?? 0}
                  dayId={dayId}
                  disabled={isPostureScreen || dayId > today}
                  isFocused={dayId === date}
                  key={dayId}
                  lang={lang}
                  onPress={onDayPress}
                  uptimeInMin={entries[dayId]?.upTimeInMin ?? 0}
                />
              ))}
            </View>
          )}
          scrollEnabled={!isPostureScreen && !isNewUser}
          showsHorizontalScrollIndicator={false}
          style={styles.list}
          viewabilityConfig={viewabilityConfig}
        />
        <DatePickerArrow
          disabled={week === LAST_WEEK}
          isPostureScreen={isPostureScreen}
          isShow={!isNewUser}
          onPress={() => goToWeek(week + 1)}
          right
        />
      </View>
    </View>
  );
}

const toWeeks = (days: readonly StatsDatePickerDay[]): Week[] =>
  Array.from({length: days.length / WEEK_LENGTH}, (_, week) =>
    days.slice(week * WEEK_LENGTH, (week + 1) * WEEK_LENGTH).map(({values}) => values.dayId),
  );

const WEEK_WIDTH = DAY_WIDTH * WEEK_LENGTH;

const getItemLayout = (_: unknown, index: number) => ({
  length: WEEK_WIDTH,
  offset: WEEK_WIDTH * index,
  index,
});

const viewabilityConfig = {itemVisiblePercentThreshold: 90};

const styles = StyleSheet.create({
  picker: {gap: 8, paddingBottom: 8},
  row: {flexDirection: 'row'},
  list: {flexGrow: 0, width: WEEK_WIDTH},
});

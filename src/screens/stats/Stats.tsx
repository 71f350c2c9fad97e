/*
 * Shows the posture and movement figures of one selected day as a list of cards under a date
 * picker, with the trends as one of those cards. The selection is local state that begins with the
 * day from the route or with today, and the figures are looked up for it in the stats store. While
 * the page is in focus it has the store read the chart series, the baselines and the last seven
 * days, and does so again when the basis of the trends changes. The time spent on the page and the
 * cards that come into full view are reported to analytics.
 */
import {type RouteProp, useFocusEffect, useIsFocused, useRoute} from '@react-navigation/native';
import {useCallback, useMemo, useState} from 'react';
import {FlatList, type ListViewToken, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {Divider} from '@/components/common/Divider';
import {Text} from '@/components/common/Text';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {CARD_WIDTH, TAB_BAR_HEIGHT} from '@/constants/appConstants';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {secToMinutes} from '@/device/sensorHelpers';
import {useFocusDuration} from '@/hooks/useFocusDuration';
import {useListViewAnchor} from '@/hooks/useListViewAnchor';
import {useQaTrainingGenerator} from '@/hooks/useQaTrainingGenerator';
import {useToday} from '@/hooks/useToday';
import {Analytics} from '@/services/analytics/Analytics';
import type {MainStackParams} from '@/services/navigation/routes';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {checkHasData} from '@/stores/stats/chartPoints';
import type {StatsByDay} from '@/stores/stats/StatsStore';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {type DayId, getStartOfDay, toDayId} from '@/utils/dateUtils';
import {unawaited} from '@/utils/unawaited';
import {useNewest} from '@/utils/useNewest';
import {DailyGoalCard} from './cards/DailyGoalCard';
import {DailyVibrationsCard} from './cards/DailyVibrationsCard';
import {fillWidth} from './cards/GoalRingCard';
import {IdleVsMovingCard} from './cards/IdleVsMovingCard';
import {MovingGoalCard} from './cards/MovingGoalCard';
import {UprightVsSlouchCard} from './cards/UprightVsSlouchCard';
import {StatsDatePicker} from './datePicker/StatsDatePicker';
import {NoDataPlaceholder} from './NoDataPlaceholder';
import {type StatsCardItem, StatsCards, useStatsCards} from './statsCards';
import {TrendsSection} from './TrendsSection';
import {useInfoPopup} from './useInfoPopup';

/** Minutes in which the user should move each day. */
const MOVING_GOAL = 60;

/** One day in numbers, and how it compares with the days before. */
export const Stats = withStores(function Stats({
  store: {statsStore, postureStore, userStore, qaMode, language},
}: StoreProps) {
  const {params = {}} = useRoute<RouteProp<MainStackParams, 'Stats'>>();
  // The initializer runs at mounting only, so a page left open past midnight stays on its day.
  const [selectedDay, setSelectedDay] = useState(() => params.dayId ?? getStartOfDay());
  const [openedDay, setOpenedDay] = useState(params.dayId);
  // Follows a new day from navigation while rendering: React then renders again at once with the
  // new state, and the updated openedDay makes this condition false. A day picked by hand stays
  // selected until the route's own day changes.
  if (params.dayId !== openedDay) {
    setOpenedDay(params.dayId);
    // When the route no longer names a day, the selection stays as it is.
    setSelectedDay(params.dayId ?? selectedDay);
  }

  useFocusDuration({callback: reportView});
  const {stats} = statsStore;
  const today = useToday();
  // A string, so the effects below compare it by content. With 3600 and 1800 seconds yesterday and
  // some data today it could read "3600,1800,true": more minutes today leave it unchanged, but
  // another minute yesterday alters it.
  const trendsBasis = getTrendsBasis(stats, today);
  // Runs on gaining focus, and again in focus whenever the callback changes, which is why the
  // basis is a dependency although the callback does not read it.
  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: days also come from the sensor, or from the cloud to a new phone
    useCallback(() => {
      // Each read gets a promise chain of its own, so one that throws does not keep the others
      // from starting. The methods are passed without their store and therefore have to work
      // detached from it.
      load(statsStore.refreshChartStats);
      load(statsStore.getChartBaseLine);
      load(statsStore.getMovementBaseLine);
      load(statsStore.refreshMovementChartStats);
    }, [statsStore, trendsBasis]),
  );
  // Kept apart from the reads above because it depends on the selected day: picking another day
  // rereads the seven days but not the baselines and long series.
  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: the same
    useCallback(
      () => load(() => statsStore.refreshLastSevenDaysStats(selectedDay)),
      [statsStore, selectedDay, trendsBasis],
    ),
  );

  const cards = useStatsCards(FirebaseRCService.getFeatureFlags());
  const {listViewRef, onError} = useListViewAnchor<StatsCardItem>(params.section, cards.length);
  const reportCards = useCardReports(cards);
  const {infoPopup, explain} = useInfoPopup();
  const {QaInputFields} = useQaTrainingGenerator(
    qaMode,
    postureStore.setQaIntervals,
    statsStore.getStats,
    selectedDay,
  );
  const {top, bottom} = useSafeAreaInsets();

  // Undefined for a day that has no entry, hence the optional access from here on.
  const day = stats[selectedDay];
  // Worked out again only for another entry object, so a changed day has to arrive as a new object
  // for its minutes to show.
  const {upTimeInMin, slouchTimeInMin, idleTimeInMin, movingTimeInMin} = useMemo(
    () => ({
      upTimeInMin: secToMinutes(day?.upTimeInSec),
      slouchTimeInMin: secToMinutes(day?.slouchTimeInSec),
      idleTimeInMin: secToMinutes(day?.idleTimeInSec),
      movingTimeInMin: secToMinutes(day?.movingTimeInSec),
    }),
    [day],
  );
  const isToday = selectedDay === today;
  // Posture minutes alone decide this, also for the card on movement. A past day with movement but
  // no posture minutes gets the placeholder.
  const hasData = checkHasData({upTimeInMin, slouchTimeInMin});
  const {createdAt} = userStore.currentUser ?? {};
  const {postureGoalData} = postureStore.uptimeGoalManager;

  // Made anew at each render on purpose of its closure: the list's data are only the card keys, so
  // the new function is what makes the list redraw its rows with another day's figures.
  const renderCard = ({item: {key}}: {item: StatsCardItem}) => {
    switch (key) {
      case StatsCards.vibrations_daily:
        return (
          <DailyVibrationsCard
            toggleInfoPopup={explain.DAILY_VIBRATIONS}
            vibrationCount={day?.vibrationCounter}
          />
        );
      // Both goals sit in one row of the list and so count as one card when viewed cards are
      // reported.
      case StatsCards.goal_pair:
        return (
          <View style={styles.pair}>
            <DailyGoalCard
              cardStyle={fillWidth}
              // At midnight today's goal is known before its day has an entry.
              goal={isToday ? postureGoalData.goalInMin : day?.goal}
              isToday={isToday}
              toggleInfoPopup={explain.DAILY_GOAL}
              upTimeInMin={upTimeInMin}
            />
            <MovingGoalCard
              goal={MOVING_GOAL}
              isToday={isToday}
              movingTimeInMin={movingTimeInMin}
              toggleInfoPopup={explain.DAILY_GOAL}
            />
          </View>
        );
      case StatsCards.upright_vs_slouch:
        return (
          <UprightVsSlouchCard
            hasData={hasData}
            slouchTimeInMin={slouchTimeInMin}
            toggleInfoPopup={explain.SLOUCH}
            upTimeInMin={upTimeInMin}
          />
        );
      case StatsCards.idle_vs_moving:
        return (
          <IdleVsMovingCard
            hasData={hasData}
            idleTimeInMin={idleTimeInMin}
            movingTimeInMin={movingTimeInMin}
            toggleInfoPopup={explain.MOVING_VS_IDLE}
          />
        );
      // The section reads the week and the long series from the stores itself; only what belongs
      // to the selected day is passed down.
      case StatsCards.trends_section:
        return (
          <TrendsSection
            explain={explain}
            isToday={isToday}
            movingTimeInMin={movingTimeInMin}
            selectedDay={selectedDay}
            upTimeInMin={upTimeInMin}
          />
        );
      // A card key without a case keeps its place in the list, and in the reported order, but
      // draws nothing.
      default:
        return null;
    }
  };

  // Today gets the card list even before its first minute, while an earlier day needs posture data
  // for it. The date picker stays outside that choice, so the user can leave an empty day again.
  return (
    <View style={[styles.screen, {paddingTop: top + 16}]}>
      <Text accessibilityRole="header" style={styles.title}>
        {userStore.hasKindraFeature ? 'posture_stats_title' : 'stats_title'}
      </Text>
      <StatsDatePicker
        accountCreationDate={createdAt ? toDayId(createdAt) : undefined}
        data={stats}
        lang={language}
        onDayPress={setSelectedDay}
        postureGoalData={postureGoalData}
        selectedDay={selectedDay}
        startingPoint={AnalyticScreens.Stats}
      />
      <Divider />
      {QaInputFields}
      {hasData || isToday ? (
        <FlatList
          contentContainerStyle={[styles.cards, {paddingBottom: bottom + TAB_BAR_HEIGHT + 24}]}
          data={cards}
          onScrollToIndexFailed={onError}
          onViewableItemsChanged={reportCards}
          ref={listViewRef}
          renderItem={renderCard}
          showsVerticalScrollIndicator={false}
          viewabilityConfig={viewabilityConfig}
        />
      ) : (
        <NoDataPlaceholder />
      )}
      {infoPopup}
    </View>
  );
});

/** Changes when the trends have to be read anew: when an earlier day changes, or today gets its first data. */
const getTrendsBasis = (stats: StatsByDay, today: DayId): string =>
  Object.entries(stats)
    .map(([dayId, {upTimeInSec, slouchTimeInSec}]) =>
      Number(dayId) === today ? upTimeInSec !== undefined : [upTimeInSec, slouchTimeInSec],
    )
    .join();

/** After a failure the page keeps what it shows. */
const load = (read: () => unknown): void =>
  unawaited('Reading the statistics', Promise.resolve().then(read));

/**
 * Both times are in milliseconds, and the part of a second left over is cut off: 12,700 ms are
 * reported as 12.
 */
const reportView = ([focus, blur]: [focus: number, blur: number]): void => {
  void Analytics.sendEvent(AnalyticEvents.stats_view, {
    [AnalyticProperties.duration]: Math.trunc((blur - focus) / 1000),
  });
};

/** Reports the cards that come into full view while the page is in focus. */
function useCardReports(cards: readonly StatsCardItem[]) {
  // The ref gives the handler the cards and the focus of the latest render, although the handler
  // itself is created just once.
  const newest = useNewest({cards, isFocused: useIsFocused()});
  // The list takes no other handler later on.
  return useCallback(({changed}: {changed: ListViewToken[]}) => {
    // Out of focus, the changes are dropped. The list also names the cards that leave the view,
    // hence the check of isViewable, and a missing index becomes -1, for which there is no card.
    for (const {isViewable, index = -1} of newest.current.isFocused ? changed : []) {
      const card = newest.current.cards[index];
      if (isViewable && card) {
        // The order counts from one: the card at index 1 is reported as 2.
        void Analytics.sendEvent(AnalyticEvents.stats_card_viewed, {
          [AnalyticProperties.cardName]: card.key,
          [AnalyticProperties.cardOrder]: index + 1,
        });
      }
    }
  }, []);
}

/**
 * All of a card has to be visible before it counts as viewed. The object lives outside the
 * component because the list accepts no different config after mounting.
 */
const viewabilityConfig = {itemVisiblePercentThreshold: 100};

/**
 * The pair's row carries the width and outer margins that its two cards give up through fillWidth.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.white},
  title: {...typography.title.DarkSemiBold, marginBottom: 12, paddingHorizontal: 24},
  cards: {paddingTop: 16},
  pair: {
    flexDirection: 'row',
    gap: 12,
    width: CARD_WIDTH,
    marginBottom: 16,
    marginHorizontal: 24,
  },
});

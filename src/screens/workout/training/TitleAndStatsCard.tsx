/*
 * Shows the title of an exercise and, once the caller allows it, one card for the sets and one for
 * the repetitions, with the caller's children between them. The counts come straight from the user
 * store, which the observer follows, while the totals come as props. The height of the title goes
 * back to the caller, who can place other things below it.
 */
import {observer} from 'mobx-react-lite';
import type {ReactNode} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {Card} from '@/components/common/Card';
import {Text} from '@/components/common/Text';
import {automationIDs} from '@/constants/automationIDs';
import type {TextKey} from '@/i18n/i18n';
import type {UserStore} from '@/stores/user/UserStore';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

interface TitleAndStatsCardProps {
  /**
   * Handed over as a store and not as numbers: the counts are read during the render, which is
   * what lets the observer notice their changes.
   */
  userStore: Pick<UserStore, 'currentReps' | 'currentSets'>;
  title: string;
  /**
   * Also the upper limit of the count on show: with 10 repetitions asked for and 11 counted, the
   * card says 10/10.
   */
  reps: number;
  /**
   * A single set gets no total, so the card says 1 and not 1/1.
   */
  sets: number;
  exerciseWithSensor: boolean;
  /**
   * Hides the children along with the two cards. The title stays.
   */
  areStatsShown: boolean;
  /** Hears how high the title is. */
  onTitleHeight: (height: number) => void;
  /** Stands between the sets and the repetitions. */
  children?: ReactNode;
}

/** Which exercise it is, and how far the user has come. */
export const TitleAndStatsCard = observer(function TitleAndStatsCard({
  userStore: {currentReps, currentSets},
  title,
  reps,
  sets,
  exerciseWithSensor,
  areStatsShown,
  onTitleHeight,
  children,
}: TitleAndStatsCardProps) {
  // The measured view lies inside the padding of the content, so the height that onTitleHeight
  // hears leaves out the 12 above the title. In the row below, the layer with the children fills
  // the whole width. It comes before the cards, which therefore lie over it, and it takes no
  // touches.
  return (
    <ScrollView bounces={false} contentContainerStyle={styles.content} style={styles.column}>
      <View onLayout={({nativeEvent}) => onTitleHeight(nativeEvent.layout.height)}>
        <Card cardStyle={styles.titleCard}>
          <Text accessibilityRole="header" isNotTranslated numberOfLines={2} style={styles.title}>
            {title}
          </Text>
        </Card>
      </View>
      {areStatsShown && (
        <View style={styles.stats}>
          <View pointerEvents="none" style={styles.middle}>
            {children}
          </View>
          <Stat
            current={currentSets}
            currentID={automationIDs.setAmount}
            label="sets"
            labelID={automationIDs.setTitle}
            total={sets > 1 ? sets : undefined}
            totalID={`${automationIDs.repTotal}_${reps}`}
          />
          <Stat
            current={exerciseWithSensor ? Math.min(currentReps, reps) : undefined}
            currentID={automationIDs.repAmount}
            label="reps"
            labelID={automationIDs.repTitle}
            total={reps}
            totalID={`${automationIDs.repTotal}_${reps}`}
          />
        </View>
      )}
    </ScrollView>
  );
});

interface StatProps {
  label: TextKey;
  labelID: string;
  /** Nobody counts without the sensor. */
  current: number | undefined;
  /**
   * The count is appended to it, so the test ID of the number changes as the user goes on.
   */
  currentID: string;
  total: number | undefined;
  totalID: string;
}

/**
 * The missing values decide the form. A current of 3 and a total of 10 give 3/10, a total alone
 * gives 10 in the large style of a count, and a current alone stands without a slash. The
 * comparison is with undefined, so a count of 0 is still shown.
 */
const Stat = ({label, labelID, current, currentID, total, totalID}: StatProps) => (
  <Card cardStyle={styles.stat}>
    <Text style={typography.body_small.DarkGreyMedium} testID={labelID}>
      {label}
    </Text>
    <View style={styles.amounts}>
      {current !== undefined && (
        <Text isNotTranslated style={styles.current} testID={`${currentID}_${current}`}>
          {String(current)}
        </Text>
      )}
      {total !== undefined && (
        <Text
          isNotTranslated
          style={current === undefined ? styles.current : styles.total}
          testID={totalID}
        >
          {current === undefined ? String(total) : `/${total}`}
        </Text>
      )}
    </View>
  </Card>
);

/**
 * The two cards are pushed to the outer edges of their row, which leaves the centre to the
 * children.
 */
const styles = StyleSheet.create({
  // Scrolls where large letters leave the controls no room.
  column: {flexGrow: 0},
  content: {gap: 12, paddingVertical: 12},
  // Space of the text itself would show a piece of a third line.
  titleCard: {paddingVertical: 12, paddingHorizontal: 16},
  title: {...typography.subtitle.DarkSemiBold, textAlign: 'center'},
  stats: {flexDirection: 'row', justifyContent: 'space-between', marginHorizontal: 24},
  middle: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
  stat: {
    width: 'auto',
    minWidth: 96,
    marginHorizontal: 0,
    paddingVertical: 8,
    paddingHorizontal: 16,
    alignItems: 'center',
  },
  amounts: {flexDirection: 'row', alignItems: 'baseline'},
  current: {...typography.title.DarkSemiBold, color: colors.dark_text},
  total: typography.body_large.DarkGreyMedium,
});

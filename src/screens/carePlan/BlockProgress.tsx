import {type NavigationProp, useNavigation} from '@react-navigation/native';
import {memo, useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {BLOCK_NAME} from '@/constants/planBlocks';
import {Analytics} from '@/services/analytics/Analytics';
import type {AppRoutes} from '@/services/navigation/routes';
import type {CarePlanBlock} from '@/stores/carePlan/carePlanSchema';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {BLOCK_ICON} from './blockIcons';
import {Progress} from './Progress';
import {countFinished} from './planProgress';

interface BlockProgressProps {
  currentBlock: CarePlanBlock | undefined;
  carePlanComplete: boolean;
}

// Public; the app itself doesn't use it.
/** A card with the current block, which opens the plan. It is empty once the plan is finished. */
export const BlockProgress = memo(function BlockProgress({
  currentBlock,
  carePlanComplete,
}: BlockProgressProps) {
  const navigation = useNavigation<NavigationProp<AppRoutes>>();
  const [isHeld, setIsHeld] = useState(false);

  const openPlan = () => {
    navigation.navigate('MyPlanStack', {screen: 'MyPlan'});
    void Analytics.sendEvent(AnalyticEvents.plan_details_tapped, {
      [AnalyticProperties.screenName]: AnalyticScreens.Home,
    });
  };

  return (
    <Pressable
      accessibilityRole="button"
      onPress={openPlan}
      onPressIn={() => setIsHeld(true)}
      onPressOut={() => setIsHeld(false)}
      style={[styles.card, isHeld ? styles.held : styles.raised]}
    >
      {currentBlock && <Content block={currentBlock} carePlanComplete={carePlanComplete} />}
    </Pressable>
  );
});

function Content({block, carePlanComplete}: {block: CarePlanBlock; carePlanComplete: boolean}) {
  const {ordinal, playlists} = block;
  const Picture = BLOCK_ICON[ordinal]?.active;
  return (
    <>
      <View style={styles.row}>
        {Picture && <SvgView svg={<Picture />} testID={automationIDs.blockProgressIcon} />}
        <Text style={styles.name} testID={automationIDs.blockProgressName}>
          {BLOCK_NAME[ordinal]}
        </Text>
        <Text
          style={typography.body_small.DarkGreyRegular}
          testID={automationIDs.blockProgressSecondaryText}
        >
          my_plan
        </Text>
        <SvgView
          svg={<icons.IconArrowRightGrey />}
          testID={automationIDs.blockProgressChevronIcon}
        />
      </View>
      <Progress
        carePlanComplete={carePlanComplete}
        height={8}
        quantityOfWorkouts={playlists.length}
        testId={automationIDs.blockProgressPlaylistCode}
        value={countFinished(playlists) + 1}
      />
    </>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: 12,
    minHeight: 88,
    marginHorizontal: 24,
    padding: 16,
    borderWidth: 1,
    borderRadius: 16,
    backgroundColor: colors.white,
  },
  raised: {
    borderColor: colors.white,
    boxShadow: [{offsetX: 0, offsetY: 2, blurRadius: 8, color: colors.shadow}],
  },
  held: {borderColor: colors.grey},
  row: {flexDirection: 'row', alignItems: 'center', gap: 8},
  name: {...typography.body_medium.DarkSemiBold, flex: 1},
});

import {useNavigation} from '@react-navigation/native';
import {useState} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {Loader} from '@/components/atoms/Loader';
import {Text} from '@/components/common/Text';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {Button} from '@/components/molecules/Button';
import {SCREEN_HEIGHT} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {useFocusDuration} from '@/hooks/useFocusDuration';
import {resetToHome} from '@/services/navigation/navigationUtils';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {getLocalePlanName} from '@/utils/getLocalePlanName';
import {PlanPhase} from './PlanPhase';
import {reportMyPlan} from './planAnalytics';

/** Explains the phases of a new plan. */
export const PlanDetails = withStores(function PlanDetails({store}: StoreProps) {
  const navigation = useNavigation();
  const {top, bottom} = useSafeAreaInsets();
  const {carePlan, isFetching, refreshCPAndPL} = store.carePlanStore;
  const blocks = carePlan?.blocks;
  /** Every new plan begins with all phases closed. */
  const [opened, setOpened] = useState<{blocks: typeof blocks; ordinal: number}>();
  const openedOrdinal = opened?.blocks === blocks ? opened?.ordinal : undefined;

  useFocusDuration({
    action: () => {
      reportMyPlan(AnalyticScreens.planDetails);
      void refreshCPAndPL(true, true);
    },
  });

  if (isFetching) {
    return (
      <View style={[styles.page, styles.loading]}>
        <Loader />
      </View>
    );
  }
  return (
    <View style={[styles.page, {paddingTop: top + 24, paddingBottom: bottom + 16}]}>
      <ScrollView contentContainerStyle={styles.content}>
        {blocks ? (
          <>
            <Text
              accessibilityRole="header"
              style={styles.title}
              testID={automationIDs.carePlanTitle}
            >
              {getLocalePlanName(carePlan?.factors.jointArea)}
            </Text>
            <Text style={styles.text}>recommended_to_workout</Text>
            <Text options={{value: blocks.length}} style={styles.text}>
              plan_phases
            </Text>
            <View style={styles.phases}>
              {blocks.map(({id, ordinal}, index) => (
                <PlanPhase
                  isLast={index === blocks.length - 1}
                  key={id}
                  onPress={() =>
                    setOpened(ordinal === openedOrdinal ? undefined : {blocks, ordinal})
                  }
                  opened={ordinal === openedOrdinal}
                  ordinal={ordinal}
                />
              ))}
            </View>
          </>
        ) : (
          <Loader />
        )}
      </ScrollView>
      <Button onPress={() => resetToHome(navigation)} style={styles.button}>
        vexa_reassessment_cta
      </Button>
    </View>
  );
});

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colors.white},
  loading: {alignItems: 'center', justifyContent: 'center'},
  content: {alignItems: 'center', paddingTop: SCREEN_HEIGHT / 12, paddingBottom: 24},
  title: {...typography.title.DarkSemiBold, marginBottom: 12, textAlign: 'center'},
  text: {...typography.body_medium.DarkGreyRegular, marginHorizontal: 24, textAlign: 'center'},
  phases: {alignSelf: 'stretch', marginTop: 24},
  button: {marginHorizontal: 24},
});

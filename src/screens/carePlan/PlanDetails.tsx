import {useNavigation} from '@react-navigation/native';
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {Loader} from '@/components/atoms/Loader';
import {Text} from '@/components/common/Text';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {Button} from '@/components/molecules/Button';
import {FootedPage} from '@/components/templates/FootedPage';
import {IS_LOW_SCREEN, SCREEN_HEIGHT} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {useFocusDuration} from '@/hooks/useFocusDuration';
import {resetToHome} from '@/services/navigation/navigationUtils';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {getLocalePlanName} from '@/utils/getLocalePlanName';
import {PlanPhase} from './PlanPhase';
import {reportMyPlan} from './planAnalytics';
import {useMissingPlan} from './useMissingPlan';

/** Explains the phases of a new plan. */
export const PlanDetails = withStores(function PlanDetails({store}: StoreProps) {
  const navigation = useNavigation();
  const {top} = useSafeAreaInsets();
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
  useMissingPlan(store.carePlanStore);

  if (isFetching) {
    return (
      <View style={styles.loading}>
        <Loader />
      </View>
    );
  }
  return (
    <FootedPage
      contentStyle={styles.content}
      foot={<Button onPress={() => resetToHome(navigation)}>vexa_reassessment_cta</Button>}
      style={{paddingTop: top}}
    >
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
                onPress={() => setOpened(ordinal === openedOrdinal ? undefined : {blocks, ordinal})}
                opened={ordinal === openedOrdinal}
                ordinal={ordinal}
              />
            ))}
          </View>
        </>
      ) : (
        <Loader />
      )}
    </FootedPage>
  );
});

/** A low screen needs the room for the phase that is open. */
const TOP_SPACE = IS_LOW_SCREEN ? 24 : 24 + SCREEN_HEIGHT / 12;

const styles = StyleSheet.create({
  loading: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white,
  },
  content: {alignItems: 'center', paddingTop: TOP_SPACE, paddingBottom: 16},
  title: {
    ...typography.title.DarkSemiBold,
    marginBottom: 12,
    marginHorizontal: 24,
    textAlign: 'center',
  },
  text: {...typography.body_medium.DarkGreyRegular, marginHorizontal: 24, textAlign: 'center'},
  phases: {alignSelf: 'stretch', marginTop: 24},
});

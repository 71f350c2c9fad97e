import {
  type NavigationProp,
  type RouteProp,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import {useEffect, useState} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {Loader} from '@/components/atoms/Loader';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {HeaderGeneric} from '@/components/headers/HeaderGeneric';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {useFocusDuration} from '@/hooks/useFocusDuration';
import {useTranslation} from '@/i18n/useTranslation';
import {Analytics} from '@/services/analytics/Analytics';
import {saveQuestionnaire} from '@/services/api/requests/carePlan';
import type {MyPlanStackParams} from '@/services/navigation/routes';
import {session} from '@/services/session';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {getLocalePlanName} from '@/utils/getLocalePlanName';
import {findAnswerId, readAnswers, readBattery} from '@/utils/questionnaire';
import {unawaited} from '@/utils/unawaited';
import {PlanCard} from './PlanCard';
import {PlanType} from './PlanType';
import {reportMyPlan} from './planAnalytics';
import {getPlanProgress} from './planProgress';

const PROGRESS_DOTS = 12;

const reportChoice = (button: 'switchCarePlan' | 'navigateMyPlan') =>
  void Analytics.sendEvent(AnalyticEvents.button_tapped, {
    [AnalyticProperties.button_type]: button,
    [AnalyticProperties.screenName]: AnalyticScreens.myPlanSwitch,
  });

/** After a reassessment: the plan that it suggests, or the one that the user has. */
export const MyPlanSwitch = withStores(function MyPlanSwitch({store}: StoreProps) {
  const navigation = useNavigation<NavigationProp<MyPlanStackParams>>();
  const {params} = useRoute<RouteProp<MyPlanStackParams, 'MyPlanSwitch'>>();
  const {t} = useTranslation();
  const {top, bottom} = useSafeAreaInsets();
  const {carePlanStore} = store;
  const {carePlan, suggestedCarePlan, isFetching, fetchSuggestedPlan} = carePlanStore;
  const [saving, setSaving] = useState<PlanType>();

  useFocusDuration({
    action: () => {
      reportMyPlan(AnalyticScreens.myPlanSwitch);
      if (!carePlanStore.carePlan) {
        void carePlanStore.refreshCPAndPL(true);
      }
    },
  });

  const questionnaireData = params?.questionnaireData;
  useEffect(() => {
    const answerId = findAnswerId(readAnswers(questionnaireData));
    if (answerId !== undefined) {
      void fetchSuggestedPlan(answerId);
    }
  }, [questionnaireData, fetchSuggestedPlan]);

  const choose = async (plan: PlanType) => {
    if (saving !== undefined) {
      return;
    }
    const isSwitch = plan === PlanType.newPlan;
    reportChoice(isSwitch ? 'switchCarePlan' : 'navigateMyPlan');
    const questionnaire = readAnswers(questionnaireData);
    if (!questionnaire) {
      // There is no plan to switch to. Keeping the current one needs no answers.
      if (!isSwitch) {
        navigation.navigate('MyPlan');
      }
      return;
    }
    const isSameSession = session.track();
    let isSaved = false;
    setSaving(plan);
    try {
      const battery_id = readBattery(params?.scoringData);
      await saveQuestionnaire({battery_id, questionnaire, updateCarePlan: isSwitch});
      isSaved = true;
      // A build that failed after the assessment must not undo the choice.
      unawaited('Noting the choice of a plan', carePlanStore.carePlanRepository.notePlanBuilt());
    } catch {
      // They can press again.
    }
    if (isSaved && navigation.isFocused()) {
      navigation.navigate(isSwitch ? 'PlanDetails' : 'MyPlan');
    } else if (isSameSession()) {
      // For the page that the user has left for. Also after a failure: only the answer may be lost.
      void carePlanStore.refreshCPAndPL(true);
    }
    setSaving(undefined);
  };

  const joint = suggestedCarePlan?.jointName.toLowerCase();
  return (
    <View style={[styles.page, {paddingTop: top}]}>
      <HeaderGeneric title="my_plan" />
      {isFetching ? (
        <View style={styles.loader}>
          <Loader />
        </View>
      ) : (
        <ScrollView contentContainerStyle={[styles.content, {paddingBottom: bottom + 24}]}>
          <SvgView svg={<icons.AlertIcon />} />
          <Text isNotTranslated style={styles.sentence}>
            <Text>based_on_reassessment</Text>
            <Text style={styles.newPlan}>new_care_plan</Text>
            {joint && `${t('for_your_plan')} ${joint}`}.
          </Text>
          <PlanCard
            carePlanSvg={suggestedCarePlan?.carePlanSvg}
            loading={saving === PlanType.newPlan}
            onPress={() => void choose(PlanType.newPlan)}
            planName={suggestedCarePlan?.carePlan}
            planType={PlanType.newPlan}
          />
          <Text style={typography.body_medium.DarkGreyRegular}>or</Text>
          <PlanCard
            blocksLength={PROGRESS_DOTS}
            loading={saving === PlanType.currentPlan}
            onPress={() => void choose(PlanType.currentPlan)}
            planName={carePlan ? t(getLocalePlanName(carePlan.factors.jointArea)) : undefined}
            planType={PlanType.currentPlan}
            progress={carePlan ? getPlanProgress(carePlanStore) : undefined}
          />
        </ScrollView>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colors.white},
  loader: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  content: {alignItems: 'center', gap: 16, paddingTop: 8},
  sentence: {
    ...typography.body_large.DarkRegular,
    // The first line just fits on a phone 320 wide.
    marginHorizontal: 8,
    textAlign: 'center',
  },
  newPlan: {...typography.body_large.DarkSemiBold, textDecorationLine: 'underline'},
});

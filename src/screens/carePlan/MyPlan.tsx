import {type RouteProp, useNavigation, useRoute} from '@react-navigation/native';
import {ScrollView, StyleSheet, View} from 'react-native';
import {Loader} from '@/components/atoms/Loader';
import {SvgView} from '@/components/atoms/SvgView';
import {BOTTOM_BUTTON_ROOM, BottomButton} from '@/components/common/BottomButton';
import {Text} from '@/components/common/Text';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {useFocusDuration} from '@/hooks/useFocusDuration';
import {useTranslation} from '@/i18n/useTranslation';
import {resetToHome} from '@/services/navigation/navigationUtils';
import type {MyPlanStackParams} from '@/services/navigation/routes';
import {getFormattedStartDate} from '@/stores/carePlan/planHelpers';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {BlockContainer} from './BlockContainer';
import {CurrentBlock} from './CurrentBlock';
import {Header} from './Header';
import {reportMyPlan} from './planAnalytics';
import {getPlanProgress} from './planProgress';
import {ReassessmentInsightBanner} from './ReassessmentInsightBanner';
import {useMissingPlan} from './useMissingPlan';

/** The plan from its first day to its end, and how far the user is. */
export const MyPlan = withStores(function MyPlan({store}: StoreProps) {
  const navigation = useNavigation();
  const {params} = useRoute<RouteProp<MyPlanStackParams, 'MyPlan'>>();
  const {t} = useTranslation();
  const {carePlanStore, language} = store;
  const {carePlan} = carePlanStore;

  useFocusDuration({
    action: () => {
      reportMyPlan(AnalyticScreens.myPlan);
      // A reassessment has changed the plan on the server.
      if (!carePlanStore.carePlan || params?.isReassessment) {
        void carePlanStore.refreshCPAndPL(true);
      }
    },
  });
  useMissingPlan(carePlanStore);

  const jointArea = carePlan?.factors.jointArea;
  const progress = getPlanProgress(carePlanStore);
  if (!carePlan || !jointArea) {
    return (
      <View style={styles.page}>
        <Header progress={progress} />
        {!carePlan && (
          <View style={styles.loader}>
            <Loader />
          </View>
        )}
      </View>
    );
  }
  return (
    <View style={styles.page}>
      <Header progress={progress} title={jointArea} />
      <ScrollView contentContainerStyle={styles.content}>
        {params?.isReassessment && <ReassessmentInsightBanner />}
        <View style={styles.timeline}>
          <View style={styles.line} />
          <View style={styles.start}>
            <SvgView svg={<icons.IconPlanStart />} testID={automationIDs.carePlanStartIcon} />
            <View style={styles.startTexts}>
              <Text
                style={typography.body_large.DarkSemiBold}
                testID={automationIDs.carePlanStartTitle}
              >
                my_first_move
              </Text>
              <Text
                isNotTranslated
                style={typography.body_small.DarkGreyRegular}
                testID={automationIDs.carePlanStartDate}
              >
                {getFormattedStartDate(carePlan.dtStart, language)}
              </Text>
            </View>
          </View>
          {carePlan.blocks.map(block =>
            block.isCurrent ? (
              <CurrentBlock block={block} key={block.id} />
            ) : (
              <BlockContainer block={block} key={block.id} />
            ),
          )}
          <SvgView
            style={styles.finish}
            svg={<icons.IconPlanFinish />}
            testID={automationIDs.carePlanFinishImage}
          />
        </View>
      </ScrollView>
      <BottomButton btnText={t('lets_continue')} onPress={() => resetToHome(navigation)} />
    </View>
  );
});

/** Centres the pictures at both ends on the line, as the locks are. */
const LINE_INSET = 7;

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colors.white},
  content: {paddingBottom: BOTTOM_BUTTON_ROOM},
  loader: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  timeline: {gap: 16, padding: 24},
  line: {
    position: 'absolute',
    top: 48,
    bottom: 48,
    left: 50,
    width: 2,
    backgroundColor: colors.athens_grey,
  },
  start: {flexDirection: 'row', alignItems: 'center', gap: 12, marginLeft: LINE_INSET},
  startTexts: {flex: 1, gap: 4},
  finish: {alignSelf: 'flex-start', marginLeft: LINE_INSET},
});

import {type NavigationProp, useNavigation} from '@react-navigation/native';
import {useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {closeOpenAssessment, useVexaNetworkState, useVexaRootStore} from '@/assessment';
import {VexaAssessmentType} from '@/assessment/constants/vocabulary';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {useDialog} from '@/components/dialogs/useDialog';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {CARD_WIDTH, TAB_BAR_HEIGHT} from '@/constants/appConstants';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {useFocusDuration} from '@/hooks/useFocusDuration';
import {useInterval} from '@/hooks/useInterval';
import {useIsInFront} from '@/hooks/useIsInFront';
import {useNetworkState} from '@/hooks/useNetworkState';
import {useServerProbe} from '@/hooks/useServerProbe';
import {Analytics} from '@/services/analytics/Analytics';
import type {RootStackParams, VEXAAssessmentStackParams} from '@/services/navigation/routes';
import {colors} from '@/theme/colors';
import {LABEL_SIZE_LIMIT} from '@/theme/typography';
import {isDateWithinNHours, toLocalDate} from '@/utils/dateUtils';
import {unawaited} from '@/utils/unawaited';
import {AlreadyDoneDialog} from './stats/AlreadyDoneDialog';
import {NoConnectionView} from './stats/NoConnectionView';
import {StatsHeader} from './stats/StatsHeader';
import {VEXAAssessmentList} from './stats/VEXAAssessmentList';

/** ms until the assessment service is asked again when it was away, while the user sees the page */
const RETRY_INTERVAL = 10_000;

/** All past assessments, and the way to a new one. */
export const TeloriaAssessmentStats = withStores(function TeloriaAssessmentStats({
  store: {userStore},
}: StoreProps) {
  const navigation = useNavigation<NavigationProp<VEXAAssessmentStackParams & RootStackParams>>();
  const bottom = useBottomInset();
  const {assessmentResults, refreshResults} = useVexaRootStore();
  const {isOnline, isInternetBack, isServerReachable} = useNetworkState();
  const isAssessmentServerReachable = useVexaNetworkState().isServerReachable;
  const isEverythingReachable = isOnline && isServerReachable && isAssessmentServerReachable;
  const isInFront = useIsInFront();
  // The first refresh begins right after the first drawing.
  const [isLoading, setIsLoading] = useState(true);
  const {sheet, show, hide} = useDialog();
  const userId = String(userStore.currentUser?.userId);

  const refresh = async () => {
    setIsLoading(true);
    await refreshResults(userId);
    setIsLoading(false);
  };
  const reportView = ([focus, blur]: [focus: number, blur: number]) =>
    reportStats(AnalyticEvents.stats_view, userStore.userFeatures, {
      [AnalyticProperties.duration]: Math.trunc((blur - focus) / 1000),
    });
  useFocusDuration({action: refresh, callback: reportView});

  useServerProbe(isOnline && !isServerReachable);
  useInterval(
    refresh,
    isInFront && isOnline && !isAssessmentServerReachable ? RETRY_INTERVAL : null,
  );
  const handleInternetBack = useEffectEvent(() => {
    if (isInFront) {
      void refresh();
    }
  });
  useEffect(() => {
    if (isInternetBack) {
      handleInternetBack();
    }
  }, [isInternetBack]);

  const openReassessment = () => navigation.navigate('TeloriaReassessmentIntro');

  const beginAssessment = () => {
    const newest = assessmentResults?.[0];
    if (!newest) {
      unawaited('Closing the open assessment', closeOpenAssessment(userId));
      navigation.navigate('VexaAssessment', {assessmentType: VexaAssessmentType.REASSESSMENT});
    } else if (
      newest.assessment_date &&
      isDateWithinNHours(toLocalDate(newest.assessment_date), 24)
    ) {
      show();
    } else {
      openReassessment();
    }
  };

  return (
    <View style={styles.page}>
      {isEverythingReachable ? (
        <>
          <StatsHeader />
          <VEXAAssessmentList
            data={assessmentResults}
            isLoading={isLoading}
            sendPressedAnalytics={event => reportStats(event, userStore.userFeatures)}
          />
        </>
      ) : (
        <NoConnectionView isOffline={!isOnline} />
      )}
      {(assessmentResults || !isLoading || !isEverythingReachable) && (
        <Button
          leading={<icons.IconPlus stroke={colors.white} />}
          maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
          onPress={beginAssessment}
          style={[styles.button, {bottom: bottom + TAB_BAR_HEIGHT + 24}]}
        >
          new_assessment
        </Button>
      )}
      <AlreadyDoneDialog
        {...sheet}
        onClose={hide}
        onGoAhead={async () => {
          await hide();
          openReassessment();
        }}
      />
    </View>
  );
});

const reportStats = (event: string, subscription: string, properties?: object): void =>
  void Analytics.sendEvent(event, {
    ...properties,
    [AnalyticProperties.screenName]: AnalyticScreens.Stats,
    [AnalyticProperties.subscription]: subscription,
  });

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colors.grey_shade1},
  button: {position: 'absolute', alignSelf: 'center', maxWidth: CARD_WIDTH},
});

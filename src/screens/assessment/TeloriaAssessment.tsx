import {useNavigation, useRoute} from '@react-navigation/native';
import {useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet} from 'react-native';
import {SafeAreaView} from 'react-native-safe-area-context';
import {initVexa, setAnalyticsVexa, setUserAuthTokenVexa, TeloriaFeature} from '@/assessment';
import {
  highActivityPreAssessmentScreensList,
  lowActivityPreAssessmentScreensList,
} from '@/assessment/constants/pageLists';
import {VexaActivityLevel} from '@/assessment/constants/vocabulary';
import {LinkText} from '@/components/atoms/LinkText';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {Analytics} from '@/services/analytics/Analytics';
import type {VexaAssessmentParams} from '@/services/navigation/routes';
import {colors} from '@/theme/colors';

/** The way into the camera assessment and out of it. */
export const TeloriaAssessment = withStores(function TeloriaAssessment({store}: StoreProps) {
  const {currentUser} = store.userStore;
  const navigation = useNavigation();
  const params: VexaAssessmentParams = useRoute().params ?? {};
  const activityLevel = params.activityLevel ?? currentUser?.activityLevel ?? VexaActivityLevel.LOW;

  const [isFullScreen, setIsFullScreen] = useState(false);
  const [backgroundColor, setBackgroundColor] = useState<string>(colors.white);
  const [skipPressed, setSkipPressed] = useState(false);

  const begin = useEffectEvent(() => {
    setUserAuthTokenVexa(store.authStore.jwt ?? null);
    setAnalyticsVexa(Analytics);
    initVexa(String(currentUser?.userId), {
      activity_level: activityLevel,
      gender: currentUser?.gender,
      weight: currentUser?.weight,
      height: currentUser?.height,
    });
  });
  useEffect(() => begin(), []);

  return (
    <SafeAreaView style={[styles.page, {backgroundColor}]}>
      {!isFullScreen && (
        <LinkText isNotTranslated onPress={() => setSkipPressed(true)} triggerAnalytics={false}>
          Skip
        </LinkText>
      )}
      <TeloriaFeature
        onAbort={navigation.goBack}
        onBackgroundColorChange={setBackgroundColor}
        onBackPress={navigation.goBack}
        onFinish={navigation.goBack}
        onFullScreen={setIsFullScreen}
        preAssessmentScreensList={
          activityLevel === VexaActivityLevel.HIGH
            ? highActivityPreAssessmentScreensList
            : lowActivityPreAssessmentScreensList
        }
        questionnaireData={params.questionnaireData}
        sameJoint={params.sameJoint}
        setCurrentScreenIndex={() => {}}
        setSkipPressed={setSkipPressed}
        skipPressed={skipPressed}
      />
    </SafeAreaView>
  );
});

const styles = StyleSheet.create({page: {flex: 1}});

import {useEffect, useEffectEvent} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {FreshPage} from '@/components/common/FreshPage';
import {unawaited} from '@/utils/unawaited';
import {VexaAnalytics} from '../../analytics/VexaAnalytics';
import {VexaAnalyticEvents} from '../../analytics/vocabulary';
import {
  assessmentEnvConfigOne,
  assessmentEnvConfigThree,
  assessmentEnvConfigTwo,
  assessmentIntroConfig,
  assessmentQuestionOneConfig,
  assessmentQuestionTwoConfig,
} from '../../constants/pages';
import {AdditionalTests, PreAssessmentScreens} from '../../constants/vocabulary';
import {BGPreAssessmentQuestions} from '../../drawings/pictures';
import {AssessmentEnvContent} from './AssessmentEnvContent';
import {AssessmentIntroContent} from './AssessmentIntroContent';
import {AssessmentQuestionContent} from './AssessmentQuestionContent';
import {BottomNavigationBar} from './BottomNavigationBar';
import {PreAssessmentExitDialog} from './PreAssessmentExitDialog';

const {INTRO_SCREEN, QUESTION_ONE, QUESTION_TWO, ENV_SCREEN_ONE, ENV_SCREEN_TWO, ENV_SCREEN_THREE} =
  PreAssessmentScreens;

interface AssessmentInfoScreenProps {
  currentScreen: PreAssessmentScreens;
  /** The label of the way on; questions have none. */
  btnText?: string;
  onNext: () => void;
  onBackPress: () => void;
  onAbort: () => void;
  skipPressed: boolean;
  setSkipPressed: (isPressed: boolean) => void;
  onAdditionalTestAdded: (test: AdditionalTests, isWanted: boolean) => void;
  handleOnQuestionsAnswered: () => Promise<void>;
  /** The user is asked which additional tests they feel up to. */
  activityLevelHigh: boolean;
}

/** One of the pages before the camera work. */
export function AssessmentInfoScreen({
  currentScreen,
  btnText,
  onNext,
  onBackPress,
  onAbort,
  skipPressed,
  setSkipPressed,
  onAdditionalTestAdded,
  handleOnQuestionsAnswered,
  activityLevelHigh,
}: AssessmentInfoScreenProps) {
  const handleShown = useEffectEvent((screen: PreAssessmentScreens) => {
    if (screen === INTRO_SCREEN) {
      VexaAnalytics.sendEvent(VexaAnalyticEvents.znt_onboarding_welcome);
    }
    if (screen === ENV_SCREEN_ONE && activityLevelHigh) {
      unawaited('Asking for the additional tests', handleOnQuestionsAnswered());
    }
  });
  useEffect(() => handleShown(currentScreen), [currentScreen]);

  const renderQuestion = (config: typeof assessmentQuestionOneConfig, test: AdditionalTests) => (
    <AssessmentQuestionContent
      config={config}
      onQuestionAnswered={isYes => {
        onAdditionalTestAdded(test, isYes);
        VexaAnalytics.sendEvent(VexaAnalyticEvents.znt_onboarding_question, {
          question_name: config.title,
          answer: isYes ? config.ctaPositive : config.ctaNegative,
        });
        onNext();
      }}
    />
  );

  const renderContent = () => {
    switch (currentScreen) {
      case INTRO_SCREEN:
        return <AssessmentIntroContent config={assessmentIntroConfig} />;
      case QUESTION_ONE:
        return renderQuestion(assessmentQuestionOneConfig, AdditionalTests.SLS);
      case QUESTION_TWO:
        return renderQuestion(assessmentQuestionTwoConfig, AdditionalTests.CMJ);
      case ENV_SCREEN_ONE:
        return <AssessmentEnvContent config={assessmentEnvConfigOne} />;
      case ENV_SCREEN_TWO:
        return <AssessmentEnvContent config={assessmentEnvConfigTwo} />;
      case ENV_SCREEN_THREE:
        return <AssessmentEnvContent config={assessmentEnvConfigThree} />;
      default:
        return null;
    }
  };

  return (
    <>
      <FreshPage key={currentScreen}>
        {(currentScreen === QUESTION_ONE || currentScreen === QUESTION_TWO) && (
          <View style={styles.background}>
            <BGPreAssessmentQuestions height="100%" preserveAspectRatio="none" width="100%" />
          </View>
        )}
        <ScrollView bounces={false} contentContainerStyle={styles.content}>
          {renderContent()}
        </ScrollView>
        <BottomNavigationBar btnText={btnText} onBackPress={onBackPress} onNext={onNext} />
      </FreshPage>
      <PreAssessmentExitDialog
        currentScreen={currentScreen}
        onExitPress={onAbort}
        setSkipPressed={setSkipPressed}
        skipPressed={skipPressed}
      />
    </>
  );
}

const styles = StyleSheet.create({
  // Reaches behind the system's strip, of which the page is not told.
  background: {position: 'absolute', top: '45%', bottom: -48, width: '100%'},
  content: {flexGrow: 1, paddingTop: 24, paddingHorizontal: 24},
});

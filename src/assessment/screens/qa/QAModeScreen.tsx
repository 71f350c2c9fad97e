/*
 * Runs a wizard of up to four steps and writes the tester's choices into the QA manager of the
 * root store. `step` picks the component to show, and each component hands its result to a submit
 * function that stores it and either moves on or calls `onSubmit`. Mocked mode ends after the
 * first step and RECOVER after the third; the other ways go on to the films or to the finished
 * tests.
 */
import {useEffect, useState} from 'react';
import {ScrollView, View} from 'react-native';
import {VexaActivityLevel} from '../../constants/vocabulary';
import type {GivenUserDetails} from '../../progress/userDetails';
import {useVexaRootStore} from '../../rootStore/useVexaRootStore';
import {commonStyles} from './commonStyles';
import {AssessmentVideos, EnvOptions, FlowPartOptions, QAModeStep} from './qaOptions';
import {VexaQAModeButton} from './VexaQAModeButton';
import {VexaQAModeEnv} from './VexaQAModeEnv';
import {VexaQAModeFlowPart} from './VexaQAModeFlowPart';
import {VexaQAModeFromPost} from './VexaQAModeFromPost';
import {VexaQAModeFromPre} from './VexaQAModeFromPre';
import {type ManualUser, VexaQAModeUserDetails} from './VexaQAModeUserDetails';

interface QAModeScreenProps {
  /** The user of the app. */
  userId: string;
  userDetails: GivenUserDetails;
  /** All is chosen, and the assessment can begin. */
  onSubmit: () => void;
  /**
   * Called only when a made-up user is submitted, not when the user of the app is taken.
   */
  qaSetActivityLevel: (level: VexaActivityLevel) => void;
}

const {HIGH} = VexaActivityLevel;

/** Lets testers choose who is assessed, with which films, and from where on. */
export function QAModeScreen({
  userId,
  userDetails,
  onSubmit,
  qaSetActivityLevel,
}: QAModeScreenProps) {
  const qaMode = useVexaRootStore().vexaQaModeManager;
  const [step, setStep] = useState(QAModeStep.VexaEnvStep);
  // Decides whether the last step offers the additional tests besides the default ones.
  const [isHighActivity, setIsHighActivity] = useState(false);
  const [isUserManual, setIsUserManual] = useState(false);
  // The manager belongs to the store and outlives this screen, so choices from an earlier visit
  // are cleared on mount.
  useEffect(() => qaMode.reset(), [qaMode]);

  const submitEnv = (env: EnvOptions) => {
    // Mocked mode asks nothing further: user, flow part and films stay as the reset left them.
    if (env === EnvOptions.MOCKED) {
      qaMode.setIsMocked();
      onSubmit();
    } else {
      setStep(QAModeStep.UserDetailsStep);
    }
  };

  const submitUser = (user?: ManualUser) => {
    if (user) {
      const {activity_level} = user.userDetails;
      setIsHighActivity(isHigh => isHigh || activity_level === HIGH);
      qaSetActivityLevel(activity_level);
      qaMode.setUser(user);
      setIsUserManual(true);
    } else {
      setIsHighActivity(userDetails.activity_level === HIGH);
    }
    setStep(QAModeStep.FlowPartStep);
  };

  const submitFlowPart = (part: FlowPartOptions) => {
    // RECOVER is not passed to `setFlowPart`, and there is no further step for it, so the wizard
    // ends here.
    if (part === FlowPartOptions.RECOVER) {
      onSubmit();
      return;
    }
    qaMode.setFlowPart(part);
    setStep(
      part === FlowPartOptions.PRE_ASSESSMENT
        ? QAModeStep.PreAssessmentStep
        : QAModeStep.PostAssessmentStep,
    );
  };

  const reset = () => {
    qaMode.reset();
    setStep(QAModeStep.VexaEnvStep);
  };

  const renderStep = () => {
    switch (step) {
      case QAModeStep.VexaEnvStep:
        return <VexaQAModeEnv onSubmit={submitEnv} />;
      case QAModeStep.UserDetailsStep:
        return (
          <VexaQAModeUserDetails
            OBUserDetails={userDetails}
            OBUserId={userId}
            onSubmit={submitUser}
          />
        );
      case QAModeStep.FlowPartStep:
        return <VexaQAModeFlowPart isVexaMode={!isUserManual} onSubmit={submitFlowPart} />;
      case QAModeStep.PreAssessmentStep:
        return (
          <VexaQAModeFromPre
            highActivityLevel={isHighActivity}
            onSubmit={videos => {
              // Stored before `onSubmit`, so that the films are in place when the assessment
              // begins. With device films the first submit carries INITIAL and is only stored; the
              // step stays mounted, and the second submit, with REDO, ends the wizard. Without
              // device films the first submit ends it.
              qaMode.setDeviceVideos(videos);
              if (!videos.useVideosFromDevice || videos.step === AssessmentVideos.REDO) {
                onSubmit();
              }
            }}
          />
        );
      case QAModeStep.PostAssessmentStep:
        return (
          <VexaQAModeFromPost
            highActivityLevel={isHighActivity}
            onSubmit={tests => {
              // The finished tests have to be in the store before `onSubmit`, since the assessment
              // may begin from there.
              qaMode.setAssessmentProgress(tests);
              onSubmit();
            }}
          />
        );
    }
  };

  return (
    <ScrollView keyboardShouldPersistTaps="handled">
      {renderStep()}
      <View style={commonStyles.centeredColumn}>
        <VexaQAModeButton onBtnPress={reset} selected title="RESET" />
      </View>
    </ScrollView>
  );
}

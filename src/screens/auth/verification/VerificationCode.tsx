/*
 * Draws the page on which a user enters a verification code, and moves on once the server has
 * taken it. Route parameters and stores determine the model, which supplies the texts and
 * requests; handleRequest from useCodeRequests runs the requests and explains failures. A right
 * code leads through accept and, after the animation, goOn to the model's proceed. If that fails
 * or no page follows in time, stay unlocks the page and offers goOn again.
 */
import {useEffect, useEffectEvent, useMemo, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {TextButton} from '@/components/common/TextButton';
import {CoveringView} from '@/components/dialogs/sheetLayer/CoveringView';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {TextType} from '@/components/molecules/TappableText';
import {ApiResponseTypes} from '@/constants/analyticValues';
import {PHONE_VERIFICATION_ANIMATION_DURATION} from '@/constants/animationConstants';
import {IS_ORVELLO} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {QAEvents} from '@/constants/logEvents';
import {useLater} from '@/hooks/useLater';
import {t} from '@/i18n/i18n';
import {smallLink} from '@/theme/smallLink';
import {AuthTemplate} from '../shared/AuthTemplate';
import {startAgainAtLogin, useAuthNavigation, useAuthParams} from '../shared/authNavigation';
import {useSupportHeader} from '../shared/useSupportHeader';
import {createVerificationCodeModel, getPhone} from './createVerificationCodeModel';
import {logCodeEvent} from './models/codeLogs';
import {ForgotPasswordVerificationCode} from './models/ForgotPasswordVerificationCode';
import {OrvelloLoginVerificationCode} from './models/OrvelloLoginVerificationCode';
import {OrvelloVerificationCode} from './models/OrvelloVerificationCode';
import {ResendCode} from './ResendCode';
import {reportStatus, sendAnalytics, useCodeRequests} from './useCodeRequests';
import {VerificationAnimation} from './VerificationAnimation';
import {VerificationCodeField, type VerificationCodeFieldHandle} from './VerificationCodeField';

/** ms; when the next page has not come by then, the user can try again. */
const NEXT_PAGE_LIMIT = 10_000;

const backToLogin = {showLeftHeader: true, backTap: startAgainAtLogin};

/** The page for verification codes. Its model depends on what the code is for. */
export const VerificationCode = withStores(function VerificationCode({store}: StoreProps) {
  const navigation = useAuthNavigation();
  const params = useAuthParams('VerificationCode') ?? {};
  const {email, number, token, isLogin, isForgotPassword} = params;
  // Outside login and sign-up this can be the current user's number instead of the route's. It is
  // a dependency of the model and the key of the field and of ResendCode, so a changed phone
  // replaces them all, along with the digits typed so far.
  const phone = getPhone(params, store);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the parameters are a new object at each drawing; these are all that the model takes from them
  const model = useMemo(
    () => createVerificationCodeModel(params, store),
    [store, email, number, token, isLogin, phone],
  );
  const isPasswordReset = model instanceof ForgotPasswordVerificationCode;
  const codeField = useRef<VerificationCodeFieldHandle>(null);
  // Undefined until an answer, and again while the code is incomplete. The field sets true;
  // useCodeRequests sets false through the field's handle.
  const [correct, setCorrect] = useState<boolean>();
  // The code is used up. Until the next page is there, nothing may be typed or tapped.
  const [isLeaving, setIsLeaving] = useState(false);
  const later = useLater();

  const {supportDialog, openSupport} = useSupportHeader({
    title: 'security_verification',
    enabled: model.useNavigationHeader,
    // Opened by the link in the e-mail, the page has none beneath it.
    ...(isPasswordReset && !navigation.canGoBack() && backToLogin),
  });
  const {handleRequest, showNewCodeAlert, showFailure, loading, dialogs} = useCodeRequests({
    model,
    codeField,
    isForgotPassword,
    openSupport,
  });

  // Runs inside the verify request, before handleRequest takes its loader away. The page is
  // therefore already locked when the loader goes and the animation can be seen.
  const accept = () => {
    setIsLeaving(true);
    // Also runs when the page has closed by then.
    setTimeout(goOn, PHONE_VERIFICATION_ANIMATION_DURATION);
  };

  // Serves as its own retry: stay passes it to showFailure, so another try repeats proceed but not
  // the check of the used code. It sets isLeaving again because stay has cleared it.
  const goOn = async () => {
    setIsLeaving(true);
    loading.toggleDialog(true);
    try {
      await model.proceed();
      // A resolved proceed does not mean that the next page has appeared. After 10,000 ms stay
      // takes the loader away and offers another try.
      later(NEXT_PAGE_LIMIT, stay);
    } catch {
      stay();
    }
  };

  const stay = () => {
    setIsLeaving(false);
    loading.toggleDialog(false);
    showFailure(goOn);
  };

  // As an effect event it uses the latest handleRequest without making it a dependency of the
  // effect; a new function at a later drawing would otherwise request another code. The last
  // argument makes the request silent, so no loader covers the field.
  const requestCode = useEffectEvent((orvelloModel: OrvelloVerificationCode) => {
    logCodeEvent(model, QAEvents.SIGNUP_B2C_REQUEST_CODE);
    void handleRequest(() => orvelloModel.getVerificationCode(), undefined, true);
    reportStatus(ApiResponseTypes.pending);
  });
  // Of the models, only this one has its first code requested here. A changed phone gives a new
  // model and thus a new request; without a phone nothing is sent.
  useEffect(() => {
    if (model instanceof OrvelloVerificationCode && phone) {
      requestCode(model);
    }
  }, [model, phone]);

  const retypeNumber = () => {
    if (model.log.retypeNumber) {
      logCodeEvent(model, model.log.retypeNumber);
    }
    // With no page beneath, the model's class decides: the sign-up case takes the phone along to
    // Login, while a login starts again from its beginning.
    if (navigation.canGoBack()) {
      navigation.goBack();
    } else if (model instanceof OrvelloVerificationCode) {
      navigation.navigate('Login', {fromSignup: true, phone});
    } else if (model instanceof OrvelloLoginVerificationCode) {
      startAgainAtLogin();
    }
  };

  return (
    <AuthTemplate
      description={model.description}
      descriptionOptions={model.descriptionOptions}
      footer={
        IS_ORVELLO && !loading.isModalVisible && <VerificationAnimation isVerified={correct} />
      }
      title={model.title}
    >
      {model.log.retypeNumber && (
        <TextButton
          accessible
          onPress={retypeNumber}
          style={styles.retypeNumber}
          styleText={smallLink}
          testID={automationIDs.verificationCodeSubtitleButton}
          type={TextType.LINK}
        >
          login_retype_number
        </TextButton>
      )}
      <View style={styles.code}>
        <VerificationCodeField
          // A new number starts with an empty field.
          key={phone}
          ref={codeField}
          correct={correct}
          handleRequest={handleRequest}
          model={model}
          onAccepted={accept}
          sendAnalytics={sendAnalytics}
          setCorrect={setCorrect}
        />
      </View>
      <ResendCode
        key={phone}
        clearCode={() => codeField.current?.setValue('')}
        handleRequest={handleRequest}
        model={model}
        showAlert={showNewCodeAlert}
        style={styles.resend}
      />
      {supportDialog}
      {dialogs}
      {isLeaving && !loading.isModalVisible && (
        <CoveringView label={t('loading')}>{null}</CoveringView>
      )}
    </AuthTemplate>
  );
});

const styles = StyleSheet.create({
  retypeNumber: {alignSelf: 'flex-start', marginTop: 8, paddingVertical: 4},
  code: {marginTop: 24},
  resend: {alignSelf: 'flex-start', marginTop: 24},
});

import {useCallback, useEffect} from 'react';
import {type StyleProp, StyleSheet, type TextStyle} from 'react-native';
import {LinkText} from '@/components/atoms/LinkText';
import {IS_KINDRA} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {RequestTypes} from '@/constants/verificationConstants';
import {useTimer} from '@/hooks/useTimer';
import {Analytics} from '@/services/analytics/Analytics';
import {typography} from '@/theme/typography';
import type {VerificationCodeModel} from './models/VerificationCodeModel';
import type {HandleRequest} from './VerificationCodeField';

/** Seconds between two codes. */
const RESEND_DELAY = 30;

interface ResendCodeProps {
  model: VerificationCodeModel;
  handleRequest: HandleRequest;
  /** Says that a new code is on its way. */
  showAlert: () => void;
  clearCode: () => void;
  style?: StyleProp<TextStyle>;
}

export function ResendCode({model, handleRequest, showAlert, clearCode, style}: ResendCodeProps) {
  const {timer, isRunning, start, setTimer} = useTimer(RESEND_DELAY);
  const wait = useCallback(() => {
    const end = Date.now() + RESEND_DELAY * 1000;
    start(shown => {
      // On phones the timer stands still while the user looks for the code in another app.
      const left = Math.max(1, Math.ceil((end - Date.now()) / 1000));
      if (left < shown) {
        setTimer(left);
      }
    });
  }, [start, setTimer]);
  useEffect(() => wait(), [wait]);
  const isWaiting = isRunning !== false;

  const resend = async () => {
    await model.getVerificationCode();
    showAlert();
    wait();
  };

  const handlePress = () => {
    clearCode();
    void handleRequest(resend, RequestTypes.resendCode);
    if (IS_KINDRA) {
      void Analytics.sendEvent(AnalyticEvents.resend_code, {screenName: AnalyticScreens.enterCode});
    }
  };

  return (
    <LinkText
      disabled={isWaiting}
      onPress={handlePress}
      options={isWaiting ? {timer} : undefined}
      style={[styles.link, style]}
      testID={automationIDs.resendCodeText}
    >
      {isWaiting ? 'resend_code_sec' : 'resend_code'}
    </LinkText>
  );
}

const styles = StyleSheet.create({link: typography.body_large.DarkSemiBold});

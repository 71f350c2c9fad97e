/*
 * Holds the typed code, passes each change to the model and has the code verified once it reaches
 * CODE_LENGTH. Typing and the handle's setValue both go through changeValue, so the field and the
 * model keep the same code. The correct mark belongs to the page, which also lets useCodeRequests
 * set it through the handle.
 */
import {type Ref, useImperativeHandle, useRef, useState} from 'react';
import type {TextInputInstance} from 'react-native';
import {GeneralCodeStatus} from '@/constants/analyticValues';
import {IS_ORVELLO} from '@/constants/appConstants';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {FeatureType} from '@/constants/userConstants';
import {RequestTypes} from '@/constants/verificationConstants';
import {settings} from '@/platform/settings';
import {Analytics} from '@/services/analytics/Analytics';
import {Logger} from '@/services/logger/Logger';
import {getCurrentScreenNameForAnalytics} from '@/services/navigation/navigationUtils';
import {analyticsText} from '@/utils/analyticsText';
import {CODE_LENGTH, CodeInput} from './CodeInput';
import type {VerificationCodeModel} from './models/VerificationCodeModel';

export type HandleRequest = (send: () => Promise<unknown>, type: RequestTypes) => Promise<void>;

export interface VerificationCodeFieldHandle {
  setCorrect: (isCorrect?: boolean) => void;
  setValue: (code: string) => void;
  focus: () => void;
}

interface VerificationCodeFieldProps {
  ref?: Ref<VerificationCodeFieldHandle>;
  model: VerificationCodeModel;
  /** Runs a request with the page's loader and alerts. */
  handleRequest: HandleRequest;
  sendAnalytics: (status: string) => void;
  /** The code was right. */
  onAccepted: () => void;
  /** Whether the server accepted the code; undefined before its answer. */
  correct?: boolean;
  setCorrect: (isCorrect?: boolean) => void;
}

/** The input for a code, which is sent as soon as it is complete. */
export function VerificationCodeField({
  ref,
  model,
  handleRequest,
  sendAnalytics,
  onAccepted,
  correct,
  setCorrect,
}: VerificationCodeFieldProps) {
  const [value, setValue] = useState('');
  const input = useRef<TextInputInstance>(null);

  // A refused code rejects in the first step, so nothing below it runs and handleRequest explains
  // the failure. The success status is sent here, whereas handleRequest sends those of failures.
  const verify = async () => {
    await model.verifyPhoneCode();
    onAccepted();
    setCorrect(true);
    sendAnalytics(GeneralCodeStatus.SUCCESS);
    Logger.log(LogSeverity.INFO, LogTag.USER, QAEvents.USER_LOGIN);
  };

  const changeValue = (code: string) => {
    // A repeated report of the same value must not submit a complete code a second time.
    if (code === value) {
      return;
    }
    setValue(code);
    // Must come before handleRequest, which calls verify at once; verify sends what the model
    // remembers, not an argument.
    model.setOTP(code);
    if (code.length < CODE_LENGTH) {
      setCorrect(undefined);
      return;
    }
    input.current?.blur();
    void handleRequest(verify, RequestTypes.verifyCode);
    Logger.log(LogSeverity.INFO, LogTag.USER, QAEvents.PHONE_CODE);
  };

  // Without a dependency list the handle is renewed at each drawing, so its setValue compares with
  // the current value rather than an old one. Clearing a filled field from outside thus also
  // empties the model's code and removes the mark.
  useImperativeHandle(ref, () => ({
    setCorrect,
    setValue: changeValue,
    focus: () => input.current?.focus(),
  }));

  return (
    <CodeInput
      ref={input}
      isCorrect={correct}
      onChange={changeValue}
      onFocus={reportFocus}
      value={value}
    />
  );
}

const reportFocus = () =>
  void Analytics.sendEvent('phone_verification_tapped', {
    screenName: analyticsText(getCurrentScreenNameForAnalytics()),
    applicationName: analyticsText(settings.APP_BRAND),
    subscription: IS_ORVELLO ? analyticsText(FeatureType.POS) : undefined,
  });

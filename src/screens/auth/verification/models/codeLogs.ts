/*
 * Gives each use of codes its set of log events, which the models expose as log, and writes an
 * event under the tag of the model at hand.
 */
import {type QAEvent, QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {Logger} from '@/services/logger/Logger';
import type {CodeLog, VerificationCodeModel} from './VerificationCodeModel';

/**
 * Shared by OrvelloVerificationCode and RazarEruvadVerificationCode, so a change here affects the
 * logs of both.
 */
export const signupLog: CodeLog = {
  tag: LogTag.SIGNUP_B2C,
  resend: QAEvents.SIGNUP_B2C_RESEND_VERIFICATION_CODE,
  submit: QAEvents.SIGNUP_B2C_SUBMIT_CODE,
  incorrect: QAEvents.SIGNUP_B2C_INCORRECT_CODE,
  retypeNumber: QAEvents.SIGNUP_B2C_RETYPE_NUMBER,
};

export const loginLog: CodeLog = {
  tag: LogTag.LOGIN_B2C,
  resend: QAEvents.LOGIN_B2C_RESEND_VERIFICATION_CODE,
  submit: QAEvents.SIGNUP_B2C_SUBMIT_CODE,
  incorrect: QAEvents.LOGIN_B2C_INCORRECT_CODE,
  retypeNumber: QAEvents.LOGIN_B2C_RETYPE_NUMBER,
};

export const forgotPasswordLog: CodeLog = {
  tag: LogTag.FORGOT_PASSWORD_B2C,
  resend: QAEvents.FORGOT_PASSWORD_B2C_RESEND_VERIFICATION_CODE,
  submit: QAEvents.FORGOT_PASSWORD_B2C_SUBMIT_CODE,
  incorrect: QAEvents.FORGOT_PASSWORD_B2C_INCORRECT_CODE,
};

/**
 * Takes only the tag from the model. The caller picks the event, which need not be one of the
 * model's log, as with the page's first request for a code.
 */
export const logCodeEvent = ({log: {tag}}: VerificationCodeModel, event: QAEvent): void =>
  Logger.log(LogSeverity.INFO, tag, event);

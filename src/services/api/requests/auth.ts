import {
  fallback,
  type InferOutput,
  looseObject,
  nonEmpty,
  nullish,
  object,
  parse,
  pipe,
  string,
} from 'valibot';
import {orMissing} from '@/utils/shapes';
import {ApiService} from '../ApiService';
import {readAnswer} from '../readAnswer';
import {source} from './source';
import {fromUserAnswer} from './userKeys';

const IS_SIGN_IN = {isSignIn: true};
const CHECKS_INPUT = {checksInput: true};

export const GENERATE_PHONE_CODE_ENDPOINT = '/orvello/user/phone-code';

export interface SignupFields {
  first_name: string;
  last_name: string;
  /** E.164 */
  phone: string;
  email: string;
  password: string;
}

export type SigninFields = {email: string; password: string} | {phone: string; phoneCode: string};

const token = pipe(string(), nonEmpty());
const session = looseObject({jwt: token});
const sessionInData = looseObject({
  data: looseObject({jwt: token, firebaseToken: nullish(string())}),
});

export type AuthTokenResponse = InferOutput<typeof sessionInData>;

const text = orMissing(token);
const passwordReset = fallback(object({data: fallback(object({email: text, token: text}), {})}), {
  data: {},
});

/** A password reset goes on under the newest token. Answers need not bring a new one. */
export type PasswordResetResponse = InferOutput<typeof passwordReset>;

// The brand whose users sign in by phone.

export const getVerificationCode = ({phone}: {phone: string}): Promise<unknown> =>
  ApiService.post('/auth/phone/code', {phone, type: 'login-msk'}, IS_SIGN_IN);

export const login = async (fields: {
  phone: string;
  phone_code: string;
  /** Set in QA mode: any code will do. */
  bypass: boolean;
}): Promise<{jwt: string}> =>
  readAnswer(session, await ApiService.post('/auth/login', {...fields, source}, IS_SIGN_IN));

// The brand whose users sign in by e-mail address.

export const signup = async (fields: SignupFields): Promise<AuthTokenResponse> =>
  fromUserAnswer(sessionInData, await ApiService.post('/orvello/user/signup', fields, IS_SIGN_IN));

export const signin = async (fields: SigninFields): Promise<AuthTokenResponse> =>
  fromUserAnswer(sessionInData, await ApiService.post('/orvello/user/login', fields, IS_SIGN_IN));

export const updatePhoneRequest = (fields: {phone: string}): Promise<unknown> =>
  ApiService.patch('/orvello/user/add-phone', fields, CHECKS_INPUT);

export const generatePhoneCodeRequest = (fields: {action: string}): Promise<unknown> =>
  ApiService.post(GENERATE_PHONE_CODE_ENDPOINT, fields);

export const verifyPhoneCodeRequest = (fields: {
  action: string;
  phoneCode: string;
}): Promise<unknown> => ApiService.patch('/orvello/user/verify-phone', fields, CHECKS_INPUT);

export const generateLoginPhoneCodeRequest = (fields: {
  phone: string;
  appName: string;
}): Promise<unknown> =>
  ApiService.post('/auth/phone/code', fields, {...IS_SIGN_IN, doNotTransform: true});

export const forgotPasswordRequest = async (
  fields: {email: string} | {token: string},
): Promise<PasswordResetResponse> =>
  parse(passwordReset, await ApiService.post('/orvello/user/forgot-password', fields, IS_SIGN_IN));

export const verifyOTPRequest = async (fields: {
  otp: string;
  token: string;
}): Promise<PasswordResetResponse> =>
  parse(passwordReset, await ApiService.post('/orvello/user/verify-otp', fields, IS_SIGN_IN));

export const updatePasswordRequest = (fields: {
  password: string;
  token: string;
}): Promise<unknown> => ApiService.post('/orvello/user/update-password', fields, IS_SIGN_IN);

/** Exchanges the token of the brand's former app for a session token. */
export const getMigratedToken = async (body: {accessToken: string}): Promise<AuthTokenResponse> =>
  fromUserAnswer(sessionInData, await ApiService.post('/orvello/user/token', body, IS_SIGN_IN));

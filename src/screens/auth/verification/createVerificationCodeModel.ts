/*
 * Decides which model serves the page and which phone number identifies it. The checks run from
 * brand to password reset to login, and what remains is the verification of a new or changed
 * number.
 */
import {IS_ORVELLO} from '@/constants/appConstants';
import type {VerificationCodeParams} from '@/services/navigation/routes';
import {KindraAuthStore} from '@/stores/auth/KindraAuthStore';
import type {RootStore} from '@/stores/RootStore';
import {ForgotPasswordVerificationCode} from './models/ForgotPasswordVerificationCode';
import {OrvelloLoginVerificationCode} from './models/OrvelloLoginVerificationCode';
import {OrvelloVerificationCode} from './models/OrvelloVerificationCode';
import {RazarEruvadVerificationCode} from './models/RazarEruvadVerificationCode';
import type {VerificationCodeModel} from './models/VerificationCodeModel';

/** The number that the code is sent to, if the app knows it. */
export const getPhone = (
  {number, isLogin, isSignup}: VerificationCodeParams,
  {userStore}: RootStore,
): string | undefined =>
  (IS_ORVELLO && !isLogin && !isSignup && userStore.currentUser?.phone) || number;

/** Picks the model from the brand and the page's route parameters. */
export function createVerificationCodeModel(
  {email, number, token, isLogin}: VerificationCodeParams,
  {authStore, userStore}: RootStore,
): VerificationCodeModel {
  // Comes first because it also narrows authStore: the models below take the other brand's store.
  // A missing number becomes an empty string here, with no fallback to the current user.
  if (authStore instanceof KindraAuthStore) {
    return new RazarEruvadVerificationCode(authStore, number ?? '');
  }
  // Both are needed. An email without a token is no reset and goes into the addressee below.
  if (email && token) {
    return new ForgotPasswordVerificationCode(authStore, {email, token});
  }
  const {currentUser} = userStore;
  const addressee = {
    email: email || currentUser?.emailVisible,
    phone: number || currentUser?.phone,
  };
  return isLogin
    ? new OrvelloLoginVerificationCode(authStore, addressee)
    : new OrvelloVerificationCode(authStore, addressee);
}

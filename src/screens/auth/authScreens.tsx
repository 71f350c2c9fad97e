import type {StackNavigationOptions} from '@react-navigation/stack';
import type {ComponentType} from 'react';
import type {AuthStackParams} from '@/services/navigation/routes';
import {Landing} from './Landing';
import {LoginB2C} from './login/LoginB2C';
import {ChangePassword} from './password/ChangePassword';
import {ForgotPassword} from './password/ForgotPassword';
import {Login} from './phoneNumber/Login';
import {Splash} from './Splash';
import {Signup} from './signup/Signup';
import {VerificationCode} from './verification/VerificationCode';

interface AuthScreen {
  name: Exclude<keyof AuthStackParams, 'VelmoWebView' | 'NoInternetModal'>;
  component: ComponentType;
  options?: StackNavigationOptions;
  initialParams?: {email: string};
}

const withoutHeader = {headerShown: false};

/** For all sign-in pages: swiping does not go back. */
export const screenOptions: StackNavigationOptions = {gestureEnabled: false};

export const authScreens: readonly AuthScreen[] = [
  {name: 'Splash', component: Splash, options: withoutHeader},
  {name: 'Landing', component: Landing, options: withoutHeader},
  {name: 'Signup', component: Signup},
  {name: 'LoginB2C', component: LoginB2C},
  {name: 'Login', component: Login},
  {name: 'VerificationCode', component: VerificationCode},
  {name: 'ForgotPassword', component: ForgotPassword, initialParams: {email: ''}},
  {name: 'ChangePassword', component: ChangePassword},
];

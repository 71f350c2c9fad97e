import type {StackNavigationOptions} from '@react-navigation/stack';
import type {ComponentType} from 'react';
import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import type {AuthStackParams} from '@/services/navigation/routes';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {Splash} from './Splash';

interface AuthScreen {
  name: Exclude<keyof AuthStackParams, 'VelmoWebView' | 'NoInternetModal'>;
  component: ComponentType;
  options?: StackNavigationOptions;
}

/** Stands where a page of the way in is still being built, and says so. */
const ComingSignIn = () => (
  <View style={styles.screen}>
    <Text style={typography.subtitle.DarkSemiBold}>log_in</Text>
    <Text>coming_soon</Text>
  </View>
);

const withoutHeader = {headerShown: false};

/** Nobody swipes back out of signing in. */
export const screenOptions: StackNavigationOptions = {gestureEnabled: false};

export const authScreens: readonly AuthScreen[] = [
  {name: 'Splash', component: Splash, options: withoutHeader},
  {name: 'Landing', component: ComingSignIn, options: withoutHeader},
  {name: 'Signup', component: ComingSignIn},
  {name: 'LoginB2C', component: ComingSignIn},
  {name: 'Login', component: ComingSignIn},
  {name: 'VerificationCode', component: ComingSignIn},
  {name: 'ForgotPassword', component: ComingSignIn},
  {name: 'ChangePassword', component: ComingSignIn},
];

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    backgroundColor: colors.white,
  },
});

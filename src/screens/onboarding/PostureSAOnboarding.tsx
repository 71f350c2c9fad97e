/*
 * Shows the first web pages of the posture program. The step hook picks an address from the user's
 * progress, the sensor's connection and the route's params. That address goes to the web page and
 * to the hook that looks for a lost sensor, which acts on calibration addresses alone. Messages
 * from the page go to a handler that is given the same ref as the page.
 */
import {type RouteProp, useNavigation, useRoute} from '@react-navigation/native';
import {useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {WebPage, type WebPageHandle} from '@/components/webPage/WebPage';
import {useTavo} from '@/hooks/useTavo';
import {useTranslation} from '@/i18n/useTranslation';
import {getStatusBarHeight} from '@/screens/webView/useOnboardingPrefix';
import {useWebCommunication} from '@/screens/webView/useWebCommunication';
import type {OnboardingStackParams} from '@/services/navigation/routes';
import {colors} from '@/theme/colors';
import {useCalibrationScreenSilentConnect} from './useCalibrationScreenSilentConnect';
import {usePostureSAOnboardingStep} from './usePostureSAOnboardingStep';

/** ms that the page may still draw itself under the loader. */
const LOADER_DELAY = 800;

type PageRoute = RouteProp<
  OnboardingStackParams,
  'QMBOnboarding' | 'QMBScreening' | 'QMBOnboardingCalibration'
>;

/** The first steps of the posture program, on web pages. */
export const PostureSAOnboarding = withStores(function PostureSAOnboarding({store}: StoreProps) {
  const {userStore, peripheralStore, setCurrentScreen} = store;
  const navigation = useNavigation();
  // A route opened by name alone has no params, and getStep would throw on undefined.
  const {name, params = {}} = useRoute<PageRoute>();
  const {t} = useTranslation();
  const {isConnected} = useTavo();
  const page = useRef<WebPageHandle>(null);
  const {onWebMessage} = useWebCommunication(navigation, page, store);
  // Without a current user the empty object counts as no progress, so the intro comes unless a
  // param decides otherwise.
  const {url} = usePostureSAOnboardingStep(
    userStore.currentUser ?? {},
    isConnected,
    navigation,
    params,
  );
  // The address is undefined on the first render and during the pairing step; no search starts
  // then.
  useCalibrationScreenSilentConnect(url, !isConnected, peripheralStore.connectWithRetries);

  // With a top inset of 59 and a status bar of 24, the screen adds 35. A smaller inset than the
  // bar gives 0, not a negative padding.
  const {top, bottom} = useSafeAreaInsets();
  // The page leaves room for a status bar, but not for a notch.
  const paddingTop = Math.max(top - getStatusBarHeight(), 0);
  return (
    <View style={[styles.screen, {paddingTop, paddingBottom: bottom}]}>
      <WebPage
        loaderDelay={LOADER_DELAY}
        onAddressChange={address => setCurrentScreen(name, address)}
        onMessage={onWebMessage}
        ref={page}
        title={t('first_steps')}
        url={url}
      />
    </View>
  );
});

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colors.white}});

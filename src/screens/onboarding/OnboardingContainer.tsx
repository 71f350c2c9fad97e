import {observer} from 'mobx-react-lite';
import {useEffect, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {getFullUrl} from '@/components/webPage/getFullUrl';
import {WebPage, type WebPageHandle} from '@/components/webPage/WebPage';
import {useIsOpen} from '@/hooks/useIsOpen';
import {useOnboardingPrefix} from '@/screens/webView/useOnboardingPrefix';
import {useWebCommunication, type WebPageNavigator} from '@/screens/webView/useWebCommunication';
import {MobileDevice} from '@/services/phone/MobileDevice';
import type {RootStore} from '@/stores/RootStore';
import {colors} from '@/theme/colors';
import {unawaited} from '@/utils/unawaited';

interface OnboardingContainerProps {
  store: RootStore;
  navigation: WebPageNavigator;
  /** Without what `useOnboardingPrefix` adds. */
  url: string;
  /** For the screen reader. */
  title: string;
  /** The page gets to know the phone. */
  withDeviceData?: boolean;
  /** Runs each time that the user has left the page and their record is up to date. */
  onLeft?: () => Promise<void>;
}

/** A page of the portal over the whole screen. */
export const OnboardingContainer = observer(function OnboardingContainer({
  store,
  navigation,
  url,
  title,
  withDeviceData = false,
  onLeft,
}: OnboardingContainerProps) {
  const {userStore} = store;
  const {top, bottom} = useSafeAreaInsets();
  const {getUrl} = useOnboardingPrefix();
  const page = useRef<WebPageHandle>(null);
  const {onWebMessage} = useWebCommunication(navigation, page, store);

  const isOpen = useIsOpen();
  useEffect(() => {
    if (!isOpen) {
      return;
    }
    return () => {
      // Signing out closes the page as well.
      if (userStore.isPresent()) {
        unawaited('Refreshing the user', userStore.refreshUser().then(onLeft));
      }
    };
  }, [isOpen, userStore, onLeft]);

  const {deviceVersion, deviceModel, deviceManufacturer, deviceType} = MobileDevice;
  const deviceData = {appVersion: deviceVersion, deviceModel, deviceManufacturer, deviceType};
  return (
    <View style={[styles.screen, {paddingTop: top, paddingBottom: bottom}]}>
      <WebPage
        isSelfReliant
        onBack={navigation.canGoBack() ? navigation.goBack : undefined}
        onMessage={onWebMessage}
        ref={page}
        title={title}
        url={getFullUrl(getUrl(url), {parameters: withDeviceData ? deviceData : {}})}
      />
    </View>
  );
});

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colors.white}});

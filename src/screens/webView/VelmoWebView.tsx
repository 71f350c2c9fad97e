import {type RouteProp, useNavigation, useRoute} from '@react-navigation/native';
import {useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {getFullUrl} from '@/components/webPage/getFullUrl';
import {WebPage, type WebPageHandle} from '@/components/webPage/WebPage';
import {useIsOpen} from '@/hooks/useIsOpen';
import {useNavigationHeader} from '@/hooks/useNavigationHeader';
import {exists} from '@/i18n/i18n';
import {useTranslation} from '@/i18n/useTranslation';
import type {RootStackParams} from '@/services/navigation/routes';
import {colors} from '@/theme/colors';
import {hideTokenInQuery} from '@/utils/webToken';
import {useWebCommunication} from './useWebCommunication';

/** Shows a web page or an HTML document inside the app. */
export const VelmoWebView = withStores(function VelmoWebView({store}: StoreProps) {
  const navigation = useNavigation();
  const {params = {}} = useRoute<RouteProp<RootStackParams, 'VelmoWebView'>>();
  const {url, htmlContent, title = '', provideToken, isHeaderShown = true} = params;
  const {safeAreaVisible = true, loaderTimeout, additionalURLParams} = params;
  const {t} = useTranslation();
  const insets = useSafeAreaInsets();
  const page = useRef<WebPageHandle>(null);
  const isOpen = useIsOpen();
  const {onWebMessage} = useWebCommunication(navigation, page, store, additionalURLParams);
  useNavigationHeader({
    enabled: isHeaderShown,
    navigation,
    title,
    isTitleTranslated: !exists(title),
  });

  // Not drawn beneath another screen, so that the page loads anew once the user has done something there.
  if (htmlContent === undefined && !(url && isOpen)) {
    return null;
  }
  const language: Record<string, string> = url?.includes('lang') ? {} : {lang: store.language};
  const address =
    url &&
    getFullUrl(url, {
      token: provideToken ? store.authStore.jwt : undefined,
      parameters: additionalURLParams ?? language,
    });
  return (
    <View
      style={[
        styles.screen,
        safeAreaVisible && {
          paddingTop: isHeaderShown ? 0 : insets.top,
          paddingBottom: insets.bottom,
        },
      ]}
    >
      <WebPage
        htmlContent={htmlContent}
        // A new address gets a new web view, with its own loader; another token in the same address does not.
        key={address && hideTokenInQuery(address)}
        loaderTimeout={loaderTimeout}
        onBack={isHeaderShown || !navigation.canGoBack() ? undefined : navigation.goBack}
        onMessage={onWebMessage}
        ref={page}
        title={t(title, title)}
        url={address}
      />
    </View>
  );
});

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colors.white}});

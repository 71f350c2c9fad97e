/*
 * Maps each sub-item of the settings menu to what a tap on it does. Some open a page of the
 * settings stack, some a web view or a policy, and others leave for the connection flow or another
 * app. The hook takes the navigation and the policies store once, and the small helpers at its top
 * hold the steps that several actions share. Nothing runs until the caller invokes one of the
 * returned functions.
 */
import {type NavigationProp, useNavigation} from '@react-navigation/native';
import {IS_ORVELLO} from '@/constants/appConstants';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {StartingPoint} from '@/constants/connectionFlowConstants';
import {ORVELLO_SITE_URL, VELMO_SITE_URL} from '@/constants/urls';
import {WebViewTitles} from '@/constants/webViewConstants';
import {t} from '@/i18n/i18n';
import {settings} from '@/platform/settings';
import {Analytics} from '@/services/analytics/Analytics';
import {openAmazonLink, openURL} from '@/services/linkUtils';
import {navigateToVelmoWebView} from '@/services/navigation/navigationUtils';
import type {ConnectionParams, SettingsStackParams} from '@/services/navigation/routes';
import {useStore} from '@/stores/useStore';
import {unawaited} from '@/utils/unawaited';
import {QUENDAL_APP, QUENDAL_APP_DEEP_LINK, VELMO_APP, VELMO_APP_DEEP_LINK} from './otherApps';
import {SubItemsPages} from './settingsItems';

/** What each sub-item of the menu does. */
export function useSubItemActions(): Record<SubItemsPages, () => void> {
  const navigation = useNavigation<NavigationProp<SettingsStackParams>>();
  const {policiesStore} = useStore();

  // The connection flow belongs to the parent navigator, not to the settings stack. Without a
  // parent the call does nothing.
  const pair = (params: ConnectionParams) =>
    navigation.getParent()?.navigate('ConnectionStack', {screen: 'PairAndConnect', params});
  // The tap is reported without waiting for the result, so slow analytics don't hold up the
  // policy.
  const showPolicy = (name: string, title: string, event: string) => {
    void Analytics.sendEvent(event);
    policiesStore.showPolicyContent(navigation, name, title);
  };
  // Takes exactly the arguments of openURL, so a change of its signature shows up as a type error
  // in the calls below.
  const openApp = (...app: Parameters<typeof openURL>) =>
    unawaited('Opening the other app', openURL(...app));

  // The Record type demands an action for each member of SubItemsPages; a new sub-item doesn't
  // compile until it has one here.
  return {
    [SubItemsPages.sensorInfo]: () => navigation.navigate('MySensor'),
    [SubItemsPages.sensorSettings]: () => navigation.navigate('SensorSettings'),
    // Leads to the same page as sensorInfo; the two rows differ only in when the menu shows them.
    [SubItemsPages.sensorHaveNotSet]: () => navigation.navigate('MySensor'),
    [SubItemsPages.videoGuides]: () => navigation.navigate('VideoGuides'),
    [SubItemsPages.faq]: () =>
      navigateToVelmoWebView(navigation, {
        url: settings.VELMO_SITE_FAQ,
        title: t(WebViewTitles.Faq),
        provideToken: true,
        isHeaderShown: false,
      }),
    [SubItemsPages.contactUs]: () => navigation.navigate('ContactUs'),
    [SubItemsPages.home]: () =>
      navigateToVelmoWebView(navigation, {
        url: IS_ORVELLO ? ORVELLO_SITE_URL : VELMO_SITE_URL,
        title: IS_ORVELLO ? WebViewTitles.OrvelloPose : WebViewTitles.VelmoHealth,
      }),
    [SubItemsPages.termsConditions]: () =>
      showPolicy('terms', t(WebViewTitles.Terms), AnalyticEvents.terms_conditions_tapped),
    [SubItemsPages.privacyPolicy]: () =>
      showPolicy('privacy', t(WebViewTitles.PrivacyPolicy), AnalyticEvents.privacy_policy_tapped),
    [SubItemsPages.goToVelmoHealth]: () => openApp(VELMO_APP_DEEP_LINK, VELMO_APP),
    [SubItemsPages.goToQuendal]: () => openApp(QUENDAL_APP_DEEP_LINK, QUENDAL_APP),
    [SubItemsPages.pairNewSensor]: () =>
      pair({startingPoint: StartingPoint.SettingsScreen, showLoader: true}),
    // Starts the same flow as pairNewSensor, but with another starting point and without asking
    // for the loader.
    [SubItemsPages.sensorNotConnected]: () => pair({startingPoint: StartingPoint.SettingsSubItems}),
    [SubItemsPages.amazonRating]: () =>
      unawaited('Opening the rating page', openAmazonLink(settings.SENSOR_RATING_URL)),
  };
}

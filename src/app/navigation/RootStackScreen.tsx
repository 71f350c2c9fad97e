import {getFocusedRouteNameFromRoute, type RouteProp} from '@react-navigation/native';
import {createStackNavigator, type StackNavigationOptions} from '@react-navigation/stack';
import {useEffect, useLayoutEffect} from 'react';
import {setAnalyticsVexa} from '@/assessment';
import {FeatureType} from '@/constants/userConstants';
import {useNotificationManager} from '@/hooks/useNotificationManager';
import {settings} from '@/platform/settings';
import {Analytics} from '@/services/analytics/Analytics';
import {getAnalyticsPrefixForWeb, getFeatureForWeb} from '@/services/analytics/programPrefix';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import type {RootStackParams, VelmoWebViewParams} from '@/services/navigation/routes';
import type {AppLanguage} from '@/utils/languages';
import {NetworkStatusRoot} from './NetworkStatusRoot';
import {
  ConnectionStack,
  ExerciseStack,
  MyPlanStack,
  PlacementStack,
  SettingsStack,
} from './navigators';
import {getProgramLayout} from './programLayouts';
import {screenLayout} from './screenLayout';
import {
  DFUModal,
  NoInternetModal,
  Overview,
  PostureOnboarding,
  StandSitOnboardingScreen,
  StandupReminderModal,
  TeloriaAssessment,
  VelmoWebView,
} from './screens';
import {horizontalSlide, stackOptions, transparentSheet, withoutGestures} from './stackOptions';
import {LEADS_HOME, topNavigationScreenOptions} from './topNavigationScreenOptions';
import {useFirstPage} from './useFirstPage';

const Stack = createStackNavigator<RootStackParams, 'RootStack'>();

interface UserProgress {
  setupIsDone?: boolean;
  /** The user's program. */
  features?: string;
}

interface RootStackProps extends UserProgress {
  language: AppLanguage;
}

/** Loads the code of the page on which the signed-in app opens. */
export function loadFirstPage({setupIsDone, features}: UserProgress): Promise<void> {
  const {home, firstSteps} = getProgramLayout(features);
  return (setupIsDone ? home : firstSteps).load();
}

/** The same for the pages that are one tap away from the home page. */
export async function loadNextPages(program: string | undefined): Promise<void> {
  await Promise.all(getProgramLayout(program).nextPages.map(page => page.load()));
}

/** The signed-in app: the main tabs, and every page that can open above them. */
export function RootStackScreen({setupIsDone, features, language}: RootStackProps) {
  const layout = getProgramLayout(features);
  const firstPage = setupIsDone ? 'MainStack' : 'OnboardingStack';
  // biome-ignore lint/correctness/useExhaustiveDependencies: dialogs that were queued over the other first page no longer matter
  useEffect(() => ModalQueueService.clear(), [firstPage]);
  useFirstPage(firstPage);
  useNotificationManager();

  // Before any page of the assessment sends an event.
  useLayoutEffect(() => {
    if (features === FeatureType.ZNT) {
      setAnalyticsVexa(Analytics);
    }
  }, [features]);

  return (
    <NetworkStatusRoot>
      <Stack.Navigator
        id="RootStack"
        initialRouteName={firstPage}
        screenLayout={screenLayout}
        screenOptions={screenOptions}
      >
        <Stack.Screen component={layout.main} name="MainStack" />
        <Stack.Screen
          component={layout.onboarding}
          initialParams={createOnboardingPage(language)}
          name="OnboardingStack"
        />
        <Stack.Screen component={SettingsStack} name="SettingsStack" />
        {layout.hasSensor && (
          <>
            <Stack.Screen component={ConnectionStack} name="ConnectionStack" />
            <Stack.Screen component={PlacementStack} name="PlacementStack" />
          </>
        )}
        {layout.hasExercises && (
          <>
            <Stack.Screen
              component={ExerciseStack}
              name="ExerciseStack"
              options={withoutGestures}
            />
            <Stack.Screen component={MyPlanStack} name="MyPlanStack" options={horizontalSlide} />
          </>
        )}
        <Stack.Screen component={Overview} name="Overview" />
        <Stack.Screen
          component={TeloriaAssessment}
          name="VexaAssessment"
          options={withoutGestures}
        />
        <Stack.Screen
          component={VelmoWebView}
          name="VelmoWebView"
          options={props => ({headerShown: true, ...topNavigationScreenOptions(props)})}
        />
        <Stack.Screen component={DFUModal} name="DFUModal" options={withoutGestures} />
        {layout.hasPostureOnboarding && (
          <Stack.Screen component={PostureOnboarding} name="PostureOnboarding" />
        )}
        <Stack.Screen component={StandSitOnboardingScreen} name="StandSitOnboarding" />
        <Stack.Group screenOptions={transparentSheet}>
          <Stack.Screen component={NoInternetModal} name="NoInternetModal" />
          <Stack.Screen
            component={StandupReminderModal}
            name="StandupReminderModal"
            options={withoutGestures}
          />
        </Stack.Group>
      </Stack.Navigator>
    </NetworkStatusRoot>
  );
}

/** Pages in stacks of their own that no swipe may close. It would take their whole stack along. */
const STAYING: readonly string[] = ['Range', ...LEADS_HOME];

const screenOptions = ({
  navigation,
  route,
}: {
  navigation: {isFocused(): boolean};
  route: RouteProp<RootStackParams>;
}): StackNavigationOptions => ({
  ...stackOptions,
  ...(STAYING.includes(getFocusedRouteNameFromRoute(route) ?? '') && withoutGestures),
  headerShown: false,
  // Coming back to a page must not draw it anew.
  detachPreviousScreen: !navigation.isFocused(),
});

/** The web page with the first steps of the camera program. Other programs have pages of their own. */
const createOnboardingPage = (language: AppLanguage): VelmoWebViewParams => ({
  url: settings.ZNT_ONBOARDING_URL,
  title: 'first_steps',
  provideToken: true,
  isHeaderShown: false,
  additionalURLParams: {
    prefix: getAnalyticsPrefixForWeb(FeatureType.ZNT),
    feature: getFeatureForWeb(FeatureType.ZNT),
    brand: settings.APP_BRAND,
    lang: language,
  },
});

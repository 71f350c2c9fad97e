import {createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {DISCOVER_BASE_URL} from '@/constants/urls';
import {Analytics} from '@/services/analytics/Analytics';
import type {PostureOptions} from '@/services/navigation/postureTabNavigation';
import type {MainStackParams} from '@/services/navigation/routes';
import {screenLayout} from '../screenLayout';
import {Discover, MSKHome, Posture, PostureHome, SitStand, Stats} from '../screens';
import {VEXAAssessmentStackScreen} from '../stacks/VEXAAssessmentStackScreen';
import {ChatStackScreen} from './ChatStackScreen';
import {createScreenOptions} from './createScreenOptions';
import {createTabBar} from './createTabBar';
import {getChatIcon} from './getChatIcon';
import {SupportScreen} from './SupportScreen';
import type {TabName} from './tabIcons';

const Tab = createBottomTabNavigator<MainStackParams, string>();

const tabScreens = {
  Posture,
  Stats,
  StatsStack: VEXAAssessmentStackScreen,
  Support: SupportScreen,
  SitStand,
};

interface MainTabsProps {
  id: string;
  tabs: readonly TabName[];
  /** The screen of the Home tab. */
  home?: typeof MSKHome | typeof PostureHome;
  postureOptions?: PostureOptions;
  hasUnreadMessages?: boolean;
}

/** The tabs of one program. */
export function MainTabs({
  id,
  tabs,
  home = MSKHome,
  postureOptions,
  hasUnreadMessages = false,
}: MainTabsProps) {
  return (
    <Tab.Navigator
      id={id}
      // Remote configuration may leave it out; the first tab opens then.
      initialRouteName={tabs.includes('Home') ? 'Home' : tabs[0]}
      screenLayout={screenLayout}
      screenOptions={tab => createScreenOptions(tab, postureOptions)}
      tabBar={createTabBar}
    >
      {tabs.map(name => {
        switch (name) {
          case 'Home':
            return <Tab.Screen component={home} key={name} name={name} />;
          case 'Coach':
            return (
              <Tab.Screen
                component={ChatStackScreen}
                key={name}
                listeners={{tabPress: reportCoachTab}}
                name={name}
                options={{tabBarIcon: ({focused}) => getChatIcon(focused, hasUnreadMessages)}}
              />
            );
          case 'Discover':
            return (
              <Tab.Screen
                component={Discover}
                initialParams={{url: DISCOVER_BASE_URL}}
                key={name}
                name={name}
              />
            );
          default:
            return <Tab.Screen component={tabScreens[name]} key={name} name={name} />;
        }
      })}
    </Tab.Navigator>
  );
}

const reportCoachTab = () => {
  void Analytics.sendEvent(AnalyticEvents.coach_channel_tapped, {
    [AnalyticProperties.screenName]: AnalyticScreens.Chat,
  });
};

import type {BottomTabNavigationOptions} from '@react-navigation/bottom-tabs';
import type {NavigationProp} from '@react-navigation/native';
import {StyleSheet} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {TAB_BAR_HEIGHT} from '@/constants/appConstants';
import {findAutomationID} from '@/constants/findAutomationID';
import {
  type PostureOptions,
  postureTabNavigation,
} from '@/services/navigation/postureTabNavigation';
import type {MainStackParams, RootStackParams} from '@/services/navigation/routes';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {calcWidth} from '@/utils/sizeUtils';
import {withoutHeader} from '../stackOptions';
import {Greeting} from './Greeting';
import {TabButton} from './TabButton';
import {type TabName, tabIcons} from './tabIcons';

interface Tab {
  route: {name: TabName};
  navigation: Pick<NavigationProp<MainStackParams & RootStackParams>, 'navigate'>;
}

/** How each tab looks in the bar, and what stands above its screen. */
export function createScreenOptions(
  {route: {name}, navigation}: Tab,
  postureOptions: PostureOptions = {},
): BottomTabNavigationOptions {
  const [Icon, FocusedIcon] = tabIcons[name];
  return {
    ...headers[name],
    tabBarButton: button => (
      <TabButton
        button={button}
        name={name}
        onPress={
          name === 'Posture' ? () => postureTabNavigation(navigation, postureOptions) : undefined
        }
      />
    ),
    tabBarLabel: ({focused, color}) => (
      <Text
        // Tabs can't become wider. The systems' own bars keep their text size, too.
        maxFontSizeMultiplier={1}
        numberOfLines={1}
        style={[
          typography.body_small[focused ? 'DarkSemiBold' : 'DarkMedium'],
          styles.label,
          {color},
        ]}
        testID={findAutomationID(`tab${name}Label`)}
      >
        {name}
      </Text>
    ),
    tabBarIcon: ({focused, color}) => (
      <SvgView
        svg={focused ? <FocusedIcon fill={color} /> : <Icon fill={color} />}
        testID={findAutomationID(`tab${name}Icon`)}
      />
    ),
    tabBarActiveTintColor: colors.primary,
    tabBarInactiveTintColor: colors.bottomBarInactive,
    tabBarStyle: styles.bar,
  };
}

const headers: Record<TabName, BottomTabNavigationOptions> = {
  Home: {header: () => <Greeting />},
  SitStand: {header: () => <Greeting compactFooter />},
  Posture: withoutHeader,
  Coach: withoutHeader,
  Discover: withoutHeader,
  Stats: withoutHeader,
  StatsStack: withoutHeader,
  Support: withoutHeader,
};

const {fontSize} = typography.body_small.DarkMedium;

const styles = StyleSheet.create({
  // Five tabs leave little room on narrow screens: "Entrenador" has to fit.
  label: {fontSize: Math.min(fontSize, calcWidth(fontSize))},
  bar: {
    height: TAB_BAR_HEIGHT,
    paddingTop: 0,
    paddingBottom: 0,
    borderTopWidth: 0,
    elevation: 0,
    backgroundColor: 'transparent',
  },
});

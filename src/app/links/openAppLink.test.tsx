import {createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import {NavigationContainer} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';

import {act, render} from '@testing-library/react-native';
import {navigationRef} from '@/services/navigation/navigationRef';
import {goToHomeTab} from '@/services/navigation/navigationUtils';
import {openAppLink} from './openAppLink';

const Page = () => null;
const Root = createTestStack();
const Tabs = createBottomTabNavigator();
const Settings = createTestStack();

const MainTabs = () => (
  <Tabs.Navigator>
    <Tabs.Screen name="Home" component={Page} />
    <Tabs.Screen name="Stats" component={Page} />
  </Tabs.Navigator>
);
const SettingsPages = () => (
  <Settings.Navigator>
    <Settings.Screen name="Settings" component={Page} />
    <Settings.Screen name="MySensor" component={Page} />
  </Settings.Navigator>
);

beforeEach(async () => {
  await render(
    <NavigationContainer ref={navigationRef}>
      <Root.Navigator>
        <Root.Screen name="MainStack" component={MainTabs} />
        <Root.Screen name="SettingsStack" component={SettingsPages} />
        <Root.Screen name="OnboardingStack" component={Page} />
      </Root.Navigator>
    </NavigationContainer>,
  );
});

const open = (link: string, program = 'PST') => act(async () => openAppLink(link, program));
const openStacks = () => navigationRef.getRootState()?.routes.map(({name}) => name);
const currentPage = () => navigationRef.getCurrentRoute();

test('a link opens its page above the tabs, and a tab is opened by going back to it', async () => {
  await open('velmo-msk://settings/mysensor?url=https://elsewhere.example');
  expect(currentPage()).toMatchObject({name: 'MySensor', params: undefined});
  expect(openStacks()).toEqual(['MainStack', 'SettingsStack']);

  await open('velmo-msk://stats');
  expect(currentPage()?.name).toBe('Stats');
  expect(openStacks()).toEqual(['MainStack']);

  await open('velmo-msk://settings/');
  await act(async () => goToHomeTab({togglePlaylistDialog: true}));
  expect(currentPage()).toMatchObject({name: 'Home', params: {togglePlaylistDialog: true}});
  expect(openStacks()).toEqual(['MainStack']);
});

test('a link to a page that lies beneath another one goes back to it', async () => {
  await open('velmo-msk://settings');
  await open('velmo-msk://settings/mysensor');
  await open('velmo-msk://settings');
  expect(currentPage()?.name).toBe('Settings');
  expect(navigationRef.getRootState()?.routes[1]?.state?.routes).toHaveLength(1);
});

test('a program code that this version does not know opens the pages of the exercise program', async () => {
  await open('velmo-msk://settings/mysensor', 'NEW');
  expect(currentPage()?.name).toBe('MySensor');
});

test('while the set-up is open, no link and no home button leads to the tabs', async () => {
  await act(async () => navigationRef.reset({index: 0, routes: [{name: 'OnboardingStack'}]}));
  await open('velmo-msk://home');
  expect(openStacks()).toEqual(['OnboardingStack']);
  await open('velmo-msk://settings');
  await act(async () => goToHomeTab());
  expect(openStacks()).toEqual(['OnboardingStack']);
});

test.each([
  ['a tab of another program', 'velmo-msk://posture'],
  ['a stack of another program', 'velmo-msk://pairandconnect'],
  ['an onboarding of another program', 'velmo-msk://welcome/onboarding'],
  ['an unknown path', 'velmo-msk://toString'],
  ['another scheme', 'https://settings'],
])('a link to %s changes nothing', async (_, link) => {
  const before = navigationRef.getRootState();
  await open(link);
  expect(navigationRef.getRootState()).toEqual(before);
});

import {NavigationContainer} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {WebView} from '@/platform/webView';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {SupportArticlesScreen} from './SupportArticlesScreen';
import {SupportChildScreen} from './SupportChildScreen';
import {SupportSubmenuScreen} from './SupportSubmenuScreen';

jest.mock('@/platform/webView', () => ({WebView: jest.fn(() => null)}));

const Stack = createTestStack();
const URL = 'https://example.com/charge';

test('a search finds a group of articles, whose articles open as pages', async () => {
  const articles = [
    {title: 'Your Sensor', icon: '', submenu: [{title: 'How long does it last?', url: URL}]},
    {title: 'Your goal', icon: ''},
    {icon: ''},
  ];
  simulatedPhone.turn({remoteConfig: {support_articles_list: JSON.stringify(articles)}});
  await FirebaseRCService.init();
  await render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen component={SupportArticlesScreen} name="SupportArticles" />
        <Stack.Screen component={SupportSubmenuScreen} name="SupportSubmenu" />
        <Stack.Screen component={SupportChildScreen} name="SupportChild" />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  expect(screen.getByText('0 articles in this collection')).toBeTruthy();
  await fireEvent.changeText(screen.getByPlaceholderText('Search for articles...'), 'SENSOR');
  expect(screen.queryByText('Your goal')).toBeNull();
  await fireEvent.press(screen.getByText('Your Sensor'));
  await fireEvent.press(screen.getByText('How long does it last?'));
  expect(jest.mocked(WebView).mock.lastCall?.[0].url).toBe(URL);
});

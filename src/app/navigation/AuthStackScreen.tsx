import {createStackNavigator} from '@react-navigation/stack';
import {IS_KINDRA} from '@/constants/appConstants';
import {authScreens, screenOptions} from '@/screens/auth/authScreens';
import type {AuthStackParams} from '@/services/navigation/routes';
import {NetworkStatusRoot} from './NetworkStatusRoot';
import {screenLayout} from './screenLayout';
import {NoInternetModal, VelmoWebView} from './screens';
import {stackOptions, transparentSheet} from './stackOptions';
import {topNavigationScreenOptions} from './topNavigationScreenOptions';
import {useFirstPage} from './useFirstPage';

const Stack = createStackNavigator<AuthStackParams, 'AuthStack'>();

const FIRST_PAGE = IS_KINDRA ? 'Login' : 'Landing';

/** The sign-in pages, for signed-out users and for those who still have to verify their phone. */
export function AuthStackScreen() {
  useFirstPage(FIRST_PAGE);
  return (
    <NetworkStatusRoot>
      <Stack.Navigator
        id="AuthStack"
        initialRouteName={FIRST_PAGE}
        screenLayout={screenLayout}
        screenOptions={{...stackOptions, ...screenOptions}}
      >
        {authScreens.map(screen => (
          <Stack.Screen key={screen.name} {...screen} />
        ))}
        <Stack.Screen
          component={VelmoWebView}
          name="VelmoWebView"
          options={topNavigationScreenOptions}
        />
        <Stack.Group screenOptions={transparentSheet}>
          <Stack.Screen component={NoInternetModal} name="NoInternetModal" />
        </Stack.Group>
      </Stack.Navigator>
    </NetworkStatusRoot>
  );
}

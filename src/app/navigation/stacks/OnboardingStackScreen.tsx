import {createStackNavigator} from '@react-navigation/stack';
import {settings} from '@/platform/settings';
import type {OnboardingStackParams} from '@/services/navigation/routes';
import {screenLayout} from '../screenLayout';
import {Onboarding, PtSchedule} from '../screens';
import {stackOptions, withoutHeader} from '../stackOptions';

type Params = Pick<OnboardingStackParams, 'ZNTOnboarding' | 'PtSchedule'>;

const Stack = createStackNavigator<Params, 'OnboardingStack'>();

const screenOptions = {...stackOptions, ...withoutHeader};

/** The set-up of the exercise programs. */
export const OnboardingStackScreen = () => (
  <Stack.Navigator
    id="OnboardingStack"
    initialRouteName="ZNTOnboarding"
    screenLayout={screenLayout}
    screenOptions={screenOptions}
  >
    <Stack.Screen
      component={Onboarding}
      initialParams={{url: settings.ZNT_ONBOARDING_URL}}
      name="ZNTOnboarding"
    />
    <Stack.Screen
      component={PtSchedule}
      initialParams={{url: settings.SCHEDULE_CALL}}
      name="PtSchedule"
    />
  </Stack.Navigator>
);

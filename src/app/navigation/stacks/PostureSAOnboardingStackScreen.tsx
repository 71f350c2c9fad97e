import {createStackNavigator, type StackHeaderProps} from '@react-navigation/stack';
import {useEffect} from 'react';
import {BackHandler} from 'react-native';
import {PostureSAPairAndConnectHeader} from '@/components/headers/PostureSAPairAndConnectHeader';
import {StartingPoint} from '@/constants/connectionFlowConstants';
import type {OnboardingStackParams} from '@/services/navigation/routes';
import {DFUContainer} from '../DFUContainer';
import {screenLayout} from '../screenLayout';
import {Connect, PairAndConnect, PostureSAOnboarding} from '../screens';
import {stackOptions, withoutHeader} from '../stackOptions';

type Params = Omit<OnboardingStackParams, 'ZNTOnboarding' | 'PtSchedule'>;

const Stack = createStackNavigator<Params, 'PostureSAOnboardingStack'>();

const connectionHeader = {
  header: ({navigation}: StackHeaderProps) => (
    <PostureSAPairAndConnectHeader navigation={navigation} />
  ),
};

/** The first steps of users who train their posture only. */
export function PostureSAOnboardingStackScreen() {
  useEffect(() => {
    // Nothing lies behind these pages. A page that wants the button registers after this and is asked first.
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => true);
    return () => subscription.remove();
  }, []);

  return (
    <DFUContainer>
      <Stack.Navigator
        id="PostureSAOnboardingStack"
        initialRouteName="QMBOnboarding"
        screenLayout={screenLayout}
        screenOptions={stackOptions}
      >
        <Stack.Screen
          component={PostureSAOnboarding}
          name="QMBOnboarding"
          options={withoutHeader}
        />
        <Stack.Screen
          component={PostureSAOnboarding}
          initialParams={{linkToScreening: true}}
          name="QMBScreening"
          options={withoutHeader}
        />
        <Stack.Screen
          component={PairAndConnect}
          initialParams={{startingPoint: StartingPoint.PostureSAOnboarding}}
          name="QMBOnboardingConnection"
          options={connectionHeader}
        />
        <Stack.Screen component={Connect} name="PostureSAConnect" options={connectionHeader} />
        <Stack.Screen
          component={PostureSAOnboarding}
          initialParams={{linkToCalibration: true}}
          name="QMBOnboardingCalibration"
          options={withoutHeader}
        />
      </Stack.Navigator>
    </DFUContainer>
  );
}

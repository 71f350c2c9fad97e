import {useNavigation} from '@react-navigation/native';
import {createStackNavigator, type StackHeaderProps} from '@react-navigation/stack';
import {useEffect} from 'react';
import {PostureSAPairAndConnectHeader} from '@/components/headers/PostureSAPairAndConnectHeader';
import {StartingPoint} from '@/constants/connectionFlowConstants';
import {backButton} from '@/platform/backButton';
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

/** The set-up of the posture program. */
export function PostureSAOnboardingStackScreen() {
  const {isFocused} = useNavigation();
  // The back button does nothing here. A page's own handler is asked first.
  useEffect(() => backButton.subscribe(isFocused), [isFocused]);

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
        <Stack.Screen
          component={Connect}
          initialParams={{startingPoint: StartingPoint.PostureSAOnboarding}}
          name="PostureSAConnect"
          options={connectionHeader}
        />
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

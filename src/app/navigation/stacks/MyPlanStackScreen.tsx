import {createStackNavigator} from '@react-navigation/stack';
import type {MyPlanStackParams} from '@/services/navigation/routes';
import {screenLayout} from '../screenLayout';
import {MyPlan, MyPlanSwitch, PlanDetails} from '../screens';
import {fade, stackOptions, withoutHeader} from '../stackOptions';

const Stack = createStackNavigator<MyPlanStackParams, 'MyPlanStack'>();

const screenOptions = {...stackOptions, ...withoutHeader, ...fade};

export const MyPlanStackScreen = () => (
  <Stack.Navigator
    id="MyPlanStack"
    initialRouteName="MyPlanSwitch"
    screenLayout={screenLayout}
    screenOptions={screenOptions}
  >
    <Stack.Screen component={MyPlanSwitch} name="MyPlanSwitch" />
    <Stack.Screen component={PlanDetails} name="PlanDetails" />
    <Stack.Screen component={MyPlan} name="MyPlan" />
  </Stack.Navigator>
);

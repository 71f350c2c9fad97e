import {createStackNavigator} from '@react-navigation/stack';
import type {VEXAAssessmentStackParams} from '@/services/navigation/routes';
import {screenLayout} from '../screenLayout';
import {
  TeloriaAssessmentDetails,
  TeloriaAssessmentStats,
  TeloriaReassessmentIntro,
  TeloriaReassessmentSameJoint,
} from '../screens';
import {fade, stackOptions, withoutGestures, withoutHeader} from '../stackOptions';

const Stack = createStackNavigator<VEXAAssessmentStackParams, 'VEXAAssessmentStack'>();

const screenOptions = {...stackOptions, ...withoutHeader, ...withoutGestures, ...fade};

export const VEXAAssessmentStackScreen = () => (
  <Stack.Navigator
    id="VEXAAssessmentStack"
    initialRouteName="Stats"
    screenLayout={screenLayout}
    screenOptions={screenOptions}
  >
    <Stack.Screen component={TeloriaAssessmentStats} name="Stats" />
    <Stack.Screen component={TeloriaAssessmentDetails} name="Details" />
    <Stack.Screen component={TeloriaReassessmentIntro} name="TeloriaReassessmentIntro" />
    <Stack.Screen component={TeloriaReassessmentSameJoint} name="TeloriaReassessmentSameJoint" />
  </Stack.Navigator>
);

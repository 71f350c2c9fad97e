import type {RouteProp} from '@react-navigation/native';
import {createStackNavigator, type StackNavigationOptions} from '@react-navigation/stack';
import {observer} from 'mobx-react-lite';
import {ExerciseHeader} from '@/components/headers/ExerciseHeader';
import {useTranslation} from '@/i18n/useTranslation';
import type {ExerciseStackParams} from '@/services/navigation/routes';
import {useStore} from '@/stores/useStore';
import {getLocalePlanName} from '@/utils/getLocalePlanName';
import {screenLayout} from '../screenLayout';
import {Education, ExerciseInstruction, Training, WorkoutSuccess} from '../screens';
import {fade, stackOptions, withoutGestures, withoutHeader} from '../stackOptions';

const Stack = createStackNavigator<ExerciseStackParams, 'ExerciseStack'>();

/** A screen's route parameters can disable going back. */
const withHeader =
  (title: string) =>
  ({
    route: {params},
  }: {
    route: RouteProp<ExerciseStackParams, 'Demo' | 'Training'>;
  }): StackNavigationOptions => ({
    ...fade,
    header: () => (
      <ExerciseHeader
        backBtnDisabled={params?.backBtnDisabled}
        isZNTSensorless={params?.isZNTSensorless}
        title={title}
      />
    ),
  });

export const ExerciseStackScreen = observer(function ExerciseStackScreen() {
  const {t} = useTranslation();
  const {carePlan} = useStore().carePlanStore;
  const planName = t(getLocalePlanName(carePlan?.factors.jointArea));
  return (
    <Stack.Navigator
      id="ExerciseStack"
      initialRouteName="Demo"
      screenLayout={screenLayout}
      screenOptions={{...stackOptions, ...withoutGestures}}
    >
      <Stack.Screen component={ExerciseInstruction} name="Demo" options={withHeader(t('demo'))} />
      <Stack.Screen component={Training} name="Training" options={withHeader(planName)} />
      <Stack.Screen component={Education} name="Education" options={withoutHeader} />
      <Stack.Screen component={WorkoutSuccess} name="WorkoutSuccess" options={withoutHeader} />
    </Stack.Navigator>
  );
});

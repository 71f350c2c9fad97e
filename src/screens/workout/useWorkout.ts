import {
  CommonActions,
  type NavigationProp,
  type ParamListBase,
  StackActions,
  useNavigation,
} from '@react-navigation/native';
import {NavigationOptions} from '@/constants/navigationOptions';
import {useStore} from '@/stores/useStore';

/** The way through a workout, from page to page. */
export function useWorkout() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const {carePlanStore} = useStore();

  const next = async (option: NavigationOptions, onNone?: () => void): Promise<void> => {
    const step = await carePlanStore.startNextWorkout();
    if (!step) {
      onNone?.();
      return;
    }
    const {stack, route} = step;
    navigation.dispatch(
      option === NavigationOptions.replace
        ? StackActions.replace(stack, route)
        : CommonActions.navigate(stack, route),
    );
  };
  return {next};
}

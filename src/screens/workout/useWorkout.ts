import {
  CommonActions,
  type NavigationProp,
  type ParamListBase,
  StackActions,
  useNavigation,
} from '@react-navigation/native';
import {useEffect, useRef} from 'react';
import {NavigationOptions} from '@/constants/navigationOptions';
import {createPlaylistFeedback, type PlaylistFeedback} from '@/services/api/requests/playlist';
import {useStore} from '@/stores/useStore';
import {unawaited} from '@/utils/unawaited';

/** The way through a workout, from page to page. */
export function useWorkout() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const {carePlanStore} = useStore();
  const latestCall = useRef(0);

  useEffect(
    () => () => {
      latestCall.current += 1;
    },
    [],
  );

  /** Opens the next page. A page that was left meanwhile opens none, and a double tap only one. */
  const next = async (
    option: NavigationOptions,
    onNone?: () => void,
    onOpened?: () => void,
  ): Promise<void> => {
    latestCall.current += 1;
    const call = latestCall.current;
    const step = await carePlanStore.startNextWorkout();
    if (call !== latestCall.current) {
      return;
    }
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
    onOpened?.();
  };

  /** Nobody waits for it. Without internet it is sent later. */
  const createFeedback = (feedback: PlaylistFeedback[]): void =>
    unawaited('The feedback was not sent', createPlaylistFeedback(feedback));

  return {next, createFeedback};
}

import {
  CommonActions,
  type NavigationProp,
  type ParamListBase,
  StackActions,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import {useState} from 'react';
import {NavigationOptions} from '@/constants/navigationOptions';
import {createPlaylistFeedback, type PlaylistFeedback} from '@/services/api/requests/playlist';
import {findRootPage, goToHomeTab} from '@/services/navigation/navigationUtils';
import {useStore} from '@/stores/useStore';
import {Runs} from '@/utils/Runs';
import {unawaited} from '@/utils/unawaited';

/** The way through a workout, from page to page. */
export function useWorkout() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const {key} = useRoute();
  const {carePlanStore} = useStore();
  const [calls] = useState(() => new Runs());

  /** Opens the next page. A page that was left meanwhile opens none, and a double tap only one. */
  const next = async (
    option: NavigationOptions,
    onNone?: () => void,
    onOpened?: () => void,
  ): Promise<void> => {
    const isLatestCall = calls.begin();
    const step = await carePlanStore.startNextWorkout();
    const page = findRootPage(key);
    if (!isLatestCall() || !page) {
      return;
    }
    if (!step) {
      onNone?.();
      return;
    }
    const {stack, route} = step;
    navigation.dispatch(
      option === NavigationOptions.replace
        ? // Whatever has opened above this page stays there.
          {...StackActions.replace(stack, route), ...page}
        : CommonActions.navigate(stack, route),
    );
    onOpened?.();
  };

  /** Opens the next page in place of this one, or the home page when there is none. */
  const goOn = (): void => {
    const goHome = () => goToHomeTab();
    next(NavigationOptions.replace, goHome).catch(goHome);
  };

  /** Nobody waits for it: what the server does not take now is sent later. */
  const createFeedback = (feedback: PlaylistFeedback[]): void =>
    unawaited('Sending the feedback', createPlaylistFeedback(feedback));

  return {next, goOn, createFeedback};
}

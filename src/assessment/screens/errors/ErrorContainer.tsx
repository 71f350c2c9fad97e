import {type NavigationProp, type ParamListBase, useNavigation} from '@react-navigation/native';
import {observer} from 'mobx-react-lite';
import {useEffect, useEffectEvent} from 'react';
import {useBackHandler} from '@/hooks/useBackHandler';
import {ErrorType} from '../../constants/vocabulary';
import {FLOW_PARTS} from '../../flow/flowParts';
import {useVexaRootStore} from '../../rootStore/useVexaRootStore';
import {ErrorScreen} from './ErrorScreen';

interface ErrorContainerProps {
  /** The internet is down, or the assessment service can't be reached. */
  withError: boolean;
  isInternetDown: boolean;
  isServerReachable: boolean;
  /** There has been an error since the flow was last on show. */
  errorOccurred: boolean;
  /** Shows the flow again. */
  hideErrorScreen: () => void;
  /** Leaves the assessment, also while the error lasts. */
  onAbort: () => void;
}

/** Stands in for the assessment while it can't go on. What was being filmed can't go on at all. */
export const ErrorContainer = observer(function ErrorContainer({
  withError,
  isInternetDown,
  isServerReachable,
  errorOccurred,
  hideErrorScreen,
  onAbort,
}: ErrorContainerProps) {
  const {flowHandler, assessmentErrorRecovery} = useVexaRootStore();
  const isFilming = flowHandler.currentFlowPart === FLOW_PARTS.ASSESSMENT;
  const isFinal = isFilming && !withError && errorOccurred;
  useWayBack(flowHandler.currentFlowPart !== FLOW_PARTS.POST_ASSESSMENT);

  const follow = useEffectEvent(() => {
    if (withError) {
      return assessmentErrorRecovery.handleOnError();
    }
    if (errorOccurred) {
      assessmentErrorRecovery.handleOnRecovery();
      if (!isFilming) {
        hideErrorScreen();
      }
    }
    return undefined;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them is a change that the effect tells of
  useEffect(() => follow(), [withError, errorOccurred, isInternetDown]);

  return (
    <ErrorScreen
      errorType={getErrorType(isInternetDown || isFinal, isServerReachable)}
      onPress={onAbort}
      withQuestion={!isFilming && !flowHandler.postAssessment.assessmentResultsObject}
    />
  );
});

function getErrorType(isInternetDown: boolean, isServerReachable: boolean): ErrorType | undefined {
  if (isInternetDown) {
    return ErrorType.INTERNET_DOWN;
  }
  return isServerReachable ? undefined : ErrorType.SERVER_DOWN;
}

/**
 * While the error lasts, the user can also go back: by Android's back key, or on iPhones by a swipe. Not once
 * everything has been filmed, because that would cost them the films.
 */
function useWayBack(isOpen: boolean): void {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  useBackHandler(() => !isOpen);

  useEffect(() => {
    navigation.setOptions({gestureEnabled: isOpen});
    return () => navigation.setOptions({gestureEnabled: false});
  }, [navigation, isOpen]);
}

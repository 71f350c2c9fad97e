import {useIsFocused} from '@react-navigation/native';
import {useEffect} from 'react';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {Analytics} from '@/services/analytics/Analytics';
import {type ConnectFlowSituation, connectFlowLadder} from './connectFlowLadder';
import type {WayOut} from './ladder';
import {type ConnectionDialogState, failureLooks, useLadderDialog} from './useLadderDialog';

interface ConnectFlowDialogInput extends Omit<ConnectFlowSituation, 'isFocused'> {
  isConnected: boolean;
  /** For analytics of the first dialog. */
  screenName: string;
  take: (wayOut: WayOut) => void;
}

function useConnectFlowDialog(
  name: keyof typeof connectFlowLadder,
  {isConnected, take, ...situation}: ConnectFlowDialogInput,
  reportedScreen: string = AnalyticScreens.sensorPairedConnecting,
): ConnectionDialogState {
  const isFocused = useIsFocused();
  const {connectionFlow} = situation;
  const {event, getOffer, ...step} = connectFlowLadder[name];
  const state = useLadderDialog({
    step,
    offer: getOffer(connectionFlow),
    look: failureLooks[name],
    situation: {...situation, isFocused},
    screenName: reportedScreen,
    isConnected,
    connectionFlow,
    take,
  });
  const {isDialogVisible} = state;
  useEffect(() => {
    if (isDialogVisible) {
      void Analytics.sendEvent(event);
    }
  }, [isDialogVisible, event]);
  return state;
}

/** The first search has failed. */
export const useSensorNotConnectedDialogConnectFlow = (input: ConnectFlowDialogInput) =>
  useConnectFlowDialog('notConnected', input, input.screenName);

export const useStillCantConnectDialogConnectFlow = (input: ConnectFlowDialogInput) =>
  useConnectFlowDialog('stillNotConnected', input);

export const useRestartPhoneDialogConnectFlow = (input: ConnectFlowDialogInput) =>
  useConnectFlowDialog('restart', input);

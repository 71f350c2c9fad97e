import {useEffect, useRef, useState} from 'react';
import {type NetworkState, network} from '@/platform/network';
import {useStore} from '@/stores/useStore';
import {useAppState} from './useAppState';

/** What the phone says of its connection; undefined until its first report. */
export function useConnection(): NetworkState | undefined {
  const {isBackground, prevAppState} = useAppState();
  const [state, setState] = useState<NetworkState>();

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new subscription tells the current state, which may have changed while the app was away
  useEffect(() => network.subscribe(setState), [isBackground, prevAppState]);
  return state;
}

/** Whether phone and server can be reached, for a component that observes the stores. */
export function useNetworkState() {
  const {isServerReachable, setServerReachable} = useStore();
  const state = useConnection();

  const isOnline = !state || (state.isConnected && state.isInternetReachable === true);
  const wasOnline = useRef(isOnline);
  const isInternetBack = isOnline && !wasOnline.current;
  const isInternetDown = !isOnline && wasOnline.current;
  useEffect(() => {
    wasOnline.current = isOnline;
  });

  return {
    isOnline,
    /** True for the one drawing after the change. */
    isInternetBack,
    /** True for the one drawing after the change. */
    isInternetDown,
    isServerReachable,
    setServerReachable,
  };
}

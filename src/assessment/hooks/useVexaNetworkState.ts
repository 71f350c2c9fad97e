import {useConnection} from '@/hooks/useNetworkState';
import {useVexaRootStore} from '../rootStore/useVexaRootStore';

/** What keeps an assessment from going on, for a component that observes the stores. */
export function useVexaNetworkState() {
  const connection = useConnection();
  const {isServerReachable} = useVexaRootStore();
  return {
    /** False while the phone has yet to find out. */
    isInternetDown:
      connection !== undefined &&
      (!connection.isConnected || connection.isInternetReachable === false),
    isServerReachable,
  };
}

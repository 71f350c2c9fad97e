import NetInfo, {type NetInfoState} from '@react-native-community/netinfo';
import type {Network, NetworkState} from './types';

export type {NetworkState} from './types';

/** ms */
const CHECK_INTERVAL = 300_000;

// Only on iPhones, where the library itself asks a server whether the internet can be reached, also in the
// background. Each minute, as it would, keeps the phone's radio awake for as long as the sensor is worn.
NetInfo.configure({reachabilityLongTimeout: CHECK_INTERVAL});

const toNetworkState = (state: NetInfoState): NetworkState => ({
  type: state.type,
  isConnected: state.isConnected ?? false,
  isInternetReachable: state.isInternetReachable,
});

export const network: Network = {
  subscribe: listener => {
    let isFirst = true;
    return NetInfo.addEventListener(state => {
      // The first report of a connected phone comes before the system has tried to reach the
      // internet. Passed on, it would look like "no internet" at every start.
      if (isFirst && state.isConnected && state.isInternetReachable === null) {
        return;
      }
      isFirst = false;
      listener(toNetworkState(state));
    });
  },
  refresh: async () => toNetworkState(await NetInfo.refresh()),
};

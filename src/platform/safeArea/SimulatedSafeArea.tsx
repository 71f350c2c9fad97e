import {useSyncExternalStore} from 'react';
import {useWindowDimensions} from 'react-native';
import {SafeAreaInsetsContext, SafeAreaProvider} from 'react-native-safe-area-context';
import {simulatedPhone} from '../simulatedPhone';
import {readEdges} from './simulatedEdges';
import type {SafeAreaRoot} from './types';

/** The provider measures the browser's window, which has no edges. The phone's own go before them. */
export const SimulatedSafeArea: SafeAreaRoot = ({children}) => {
  const {width, height} = useWindowDimensions();
  const edges = useSyncExternalStore(simulatedPhone.subscribe, () => readEdges({width, height}));
  return (
    <SafeAreaProvider initialMetrics={{frame: {x: 0, y: 0, width, height}, insets: edges}}>
      <SafeAreaInsetsContext.Provider value={edges}>{children}</SafeAreaInsetsContext.Provider>
    </SafeAreaProvider>
  );
};

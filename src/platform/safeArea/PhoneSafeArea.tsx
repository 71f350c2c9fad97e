import {initialWindowMetrics, SafeAreaProvider} from 'react-native-safe-area-context';
import type {SafeAreaRoot} from './types';

/** Known from the start, so that nothing moves after the first picture. */
export const PhoneSafeArea: SafeAreaRoot = ({children}) => (
  <SafeAreaProvider initialMetrics={initialWindowMetrics}>{children}</SafeAreaProvider>
);

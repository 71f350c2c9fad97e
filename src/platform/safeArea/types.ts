import type {Metrics} from 'react-native-safe-area-context';

/** The window, and what the phone's edges take of it, as far as known before anything is drawn. */
export type InitialMetrics = Metrics | null;

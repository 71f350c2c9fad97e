import {askThroughSystem} from '../appState/askThroughSystem';
import {askOnce} from '../simulatedQuestions';
import type {TrackingPermission} from './types';

export const trackingPermission: TrackingPermission = {
  request: async () => ((await askThroughSystem(() => askOnce('tracking'))) ? 'granted' : 'denied'),
};

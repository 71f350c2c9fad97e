import {requestTrackingPermissionsAsync} from 'expo-tracking-transparency';
import {askThroughSystem} from '../appState/askThroughSystem';
import type {TrackingPermission} from './types';

export const trackingPermission: TrackingPermission = {
  request: async () => (await askThroughSystem(requestTrackingPermissionsAsync)).status,
};

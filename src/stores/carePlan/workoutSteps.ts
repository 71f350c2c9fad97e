import type {WorkoutItemParams} from '@/services/navigation/routes';
import type {NavigationFlowConfig} from './carePlanTypes';

// Where a workout can go on.

export const connectionFlowConfig = (hasPaired: boolean): NavigationFlowConfig => ({
  stack: 'ConnectionStack',
  route: {screen: hasPaired ? 'Connect' : 'KitWaiting', params: {}},
});

export const placementFlowConfig = (placement: string): NavigationFlowConfig => ({
  stack: 'PlacementStack',
  route: {screen: 'SensorPlacement', params: {placement}},
});

export const educationConfig = (params: WorkoutItemParams): NavigationFlowConfig => ({
  stack: 'ExerciseStack',
  route: {screen: 'Education', params},
});

export const exerciseConfig = (params: WorkoutItemParams): NavigationFlowConfig => ({
  stack: 'ExerciseStack',
  route: {screen: 'Demo', params},
});

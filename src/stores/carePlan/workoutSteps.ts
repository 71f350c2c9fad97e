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

/** What the sensor of an exercise depends on. */
export interface SensorSituation {
  readonly userStore: {
    readonly hasPaired: boolean;
    readonly currentUser?: {withSensor?: boolean} | null;
  };
  readonly peripheralStore: {readonly isConnected: boolean};
  readonly automationMode: boolean;
}

/** What the user has to do with the sensor before the exercise; nothing when they go without it. */
export function findSensorStep(
  location: string,
  currentLocation: string | null,
  {userStore, peripheralStore, automationMode}: SensorSituation,
): NavigationFlowConfig | undefined {
  if (userStore.currentUser?.withSensor === false) {
    return undefined;
  }
  if (!peripheralStore.isConnected && !automationMode) {
    return connectionFlowConfig(userStore.hasPaired);
  }
  return location === currentLocation ? undefined : placementFlowConfig(location);
}

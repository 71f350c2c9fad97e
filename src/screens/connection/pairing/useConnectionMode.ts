import {StartingPoint} from '@/constants/connectionFlowConstants';
import {ConnectionMode} from '@/device/sensorCodes';

const MODES: Partial<Record<StartingPoint, ConnectionMode>> = {
  [StartingPoint.SettingsScreen]: ConnectionMode.LAST,
  [StartingPoint.PostureOnboardingScreen]: ConnectionMode.POSTURE,
  [StartingPoint.PostureSAOnboarding]: ConnectionMode.POSTURE,
  [StartingPoint.PostureScreen]: ConnectionMode.POSTURE,
};

/** What the sensor is connected for. Exercises, unless the user comes from elsewhere. */
export const useConnectionMode = (startingPoint?: StartingPoint): ConnectionMode =>
  (startingPoint && MODES[startingPoint]) ?? ConnectionMode.MSK;

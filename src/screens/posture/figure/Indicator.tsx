import {StyleSheet} from 'react-native';
import {icons} from '@/components/icons/icons';
import {SENSOR_STEP} from '@/hooks/useGlide';
import {TurningView} from '@/platform/turningView';
import {testId, testValue} from '@/utils/testId';

interface IndicatorProps {
  fill: string;
  /** Turns it about the centre of the figure. */
  degrees?: number;
  testID?: string;
  accessibilityValue?: string;
}

/** Points at an angle on the ring; straight up unless it is turned. */
export const Indicator = ({fill, degrees = 0, testID, accessibilityValue}: IndicatorProps) => (
  <TurningView
    {...testId(testID)}
    {...testValue(accessibilityValue)}
    degrees={degrees}
    duration={SENSOR_STEP.duration}
    pointerEvents="none"
    style={StyleSheet.absoluteFill}
  >
    <icons.IconSlouchTriangle fill={fill} height="100%" width="100%" />
  </TurningView>
);

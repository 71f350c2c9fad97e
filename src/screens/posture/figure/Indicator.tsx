import {Animated, StyleSheet, type ViewStyle} from 'react-native';
import {icons} from '@/components/icons/icons';
import {testId} from '@/utils/testId';
import {FIGURE_SIZE} from './figureSize';

interface IndicatorProps {
  fill: string;
  /** Turns it about the centre of the figure. */
  transform?: Animated.WithAnimatedValue<ViewStyle['transform']>;
  testID?: string;
  accessibilityValue?: string;
}

/** Points at an angle on the ring; straight up unless it is turned. */
export const Indicator = ({fill, transform, testID, accessibilityValue}: IndicatorProps) => (
  <Animated.View
    {...testId(testID)}
    accessibilityValue={{text: accessibilityValue}}
    pointerEvents="none"
    style={[styles.area, {transform}]}
  >
    <icons.IconSlouchTriangle fill={fill} height={FIGURE_SIZE} width={FIGURE_SIZE} />
  </Animated.View>
);

const styles = StyleSheet.create({area: StyleSheet.absoluteFill});

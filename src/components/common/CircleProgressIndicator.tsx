/*
 * Turns a current value and a target into a percentage and hands it to `ProgressRing`, which gets
 * the colours and sizes too. Optional content is wrapped in its own container and passed on as the
 * ring's children.
 */
import {memo, type ReactNode} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {automationIDs} from '@/constants/automationIDs';
import {colors} from '@/theme/colors';
import {testId} from '@/utils/testId';
import {ProgressRing} from './ProgressRing';

interface CircleProgressIndicatorProps {
  fillColor?: string;
  currentValue?: number;
  /**
   * Must be above 0 for the ring to fill. With the default of 0 the fill is 0, which avoids a
   * division that would give NaN or Infinity.
   */
  targetValue?: number;
  backgroundColor?: string;
  /** Diameter of the ring. */
  counterSize?: number;
  /** Width of its line. */
  counterBorder?: number;
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /** Shown in the centre. */
  children?: ReactNode;
  childrenContainerStyle?: StyleProp<ViewStyle>;
}

/** A ring that shows how much of a target is reached. */
export const CircleProgressIndicator = memo(function CircleProgressIndicator({
  fillColor = colors.primary,
  currentValue = 0,
  targetValue = 0,
  backgroundColor = colors.grey_light1,
  counterSize = 32,
  counterBorder = 4,
  style,
  containerStyle,
  children,
  childrenContainerStyle,
}: CircleProgressIndicatorProps) {
  // 15 of 60 gives a fill of 25. The quotient is not capped here, so 30 of 20 passes 150 on.
  return (
    <View {...testId(automationIDs.circleProgressIndicator)} style={containerStyle}>
      <ProgressRing
        backgroundColor={backgroundColor}
        fill={targetValue > 0 ? (currentValue / targetValue) * 100 : 0}
        fillColor={fillColor}
        lineWidth={counterBorder}
        size={counterSize}
        style={style}
      >
        {children && <View style={childrenContainerStyle}>{children}</View>}
      </ProgressRing>
    </View>
  );
});

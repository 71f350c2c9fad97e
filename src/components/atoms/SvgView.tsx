import type {ReactNode} from 'react';
import {type StyleProp, View, type ViewProps, type ViewStyle} from 'react-native';
import {phone} from '@/platform/phone';
import {testId} from '@/utils/testId';

interface SvgViewProps
  extends Pick<ViewProps, 'accessible' | 'accessibilityLabel' | 'accessibilityValue'> {
  /** The drawing. */
  svg?: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A box around a vector drawing. On iOS drawings swallow touches that are meant for what lies below. */
export function SvgView({svg, style, testID, ...accessibility}: SvgViewProps) {
  return (
    <View
      {...accessibility}
      {...testId(testID)}
      pointerEvents={phone.os === 'ios' ? 'none' : undefined}
      style={style}
    >
      {svg}
    </View>
  );
}

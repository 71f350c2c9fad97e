import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {colors} from '@/theme/colors';

interface DialogShadowProps {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The soft shadow that a sheet throws upwards on what lies behind it. */
export function DialogShadow({style, children}: DialogShadowProps) {
  return <View style={[styles.shadow, style]}>{children}</View>;
}

const styles = StyleSheet.create({
  shadow: {
    boxShadow: [{offsetX: 0, offsetY: -8, blurRadius: 16, color: colors.shadow}],
  },
});

import type {ReactNode} from 'react';
import {type BoxShadowValue, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {colors} from '@/theme/colors';

export const SIDES = ['start', 'end', 'top', 'bottom'] as const;
type Side = (typeof SIDES)[number];

const DIRECTIONS: Record<Side, {x: number; y: number}> = {
  start: {x: -1, y: 0},
  end: {x: 1, y: 0},
  top: {x: 0, y: -1},
  bottom: {x: 0, y: 1},
};

interface ShadowBoxProps {
  sides?: readonly Side[];
  /** How far the shadow reaches. */
  distance?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A box whose shadow falls only over the edges that are named. */
export function ShadowBox({sides = ['bottom'], distance, style, children}: ShadowBoxProps) {
  const boxShadow = sides.map(side => edgeShadow(side, distance || 7));
  return <View style={[styles.box, {boxShadow}, style]}>{children}</View>;
}

/** Drawn in a little smaller than the box, so that it shows on one edge and on no other. */
function edgeShadow(side: Side, distance: number): BoxShadowValue {
  return {
    offsetX: DIRECTIONS[side].x * distance,
    offsetY: DIRECTIONS[side].y * distance,
    blurRadius: distance,
    spreadDistance: -distance / 2,
    color: colors.shadow,
  };
}

const styles = StyleSheet.create({
  // Above its neighbours, which would cover the shadow otherwise.
  box: {zIndex: 1},
});

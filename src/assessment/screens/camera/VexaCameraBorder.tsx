import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';

interface VexaCameraBorderProps {
  /** Where the pair stands. */
  containerStyle: StyleProp<ViewStyle>;
  svgLeft: ReactNode;
  svgRight: ReactNode;
  testIdLeft: string;
  testIdRight: string;
}

/** Two of the marks at the corners of the camera's picture. */
export const VexaCameraBorder = ({
  containerStyle,
  svgLeft,
  svgRight,
  testIdLeft,
  testIdRight,
}: VexaCameraBorderProps) => (
  <View pointerEvents="none" style={[styles.pair, containerStyle]}>
    <SvgView svg={svgLeft} testID={testIdLeft} />
    <SvgView svg={svgRight} testID={testIdRight} />
  </View>
);

const styles = StyleSheet.create({
  pair: {
    position: 'absolute',
    right: 61,
    left: 61,
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
});

import {useEffect, useState} from 'react';
import {Animated, Easing} from 'react-native';
import type {TurningViewProps} from './types';

export function TurningView({degrees, duration, style, ...view}: TurningViewProps) {
  const [angle] = useState(() => new Animated.Value(degrees));
  useEffect(() => {
    Animated.timing(angle, {
      toValue: degrees,
      duration,
      easing: Easing.linear,
      useNativeDriver: true,
    }).start();
  }, [angle, degrees, duration]);
  useEffect(() => () => angle.stopAnimation(), [angle]);
  const rotate = angle.interpolate({inputRange: [0, 360], outputRange: ['0deg', '360deg']});
  return <Animated.View {...view} style={[style, {transform: [{rotate}]}]} />;
}

import {type ComponentRef, useEffect, useRef} from 'react';
import {View} from 'react-native';
import type {TurningViewProps} from './types';

export function SimulatedTurningView({degrees, duration, style, ...view}: TurningViewProps) {
  const box = useRef<ComponentRef<typeof View>>(null);
  useEffect(() => {
    if (typeof HTMLElement !== 'undefined' && box.current instanceof HTMLElement) {
      box.current.style.transition = `transform ${duration}ms linear`;
    }
  }, [duration]);
  return <View {...view} ref={box} style={[style, {transform: [{rotate: `${degrees}deg`}]}]} />;
}

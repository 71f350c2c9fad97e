import {createElement} from 'react';
import type {StatusBarProps} from 'react-native';

/** Where a page asks for it, the simulated phone's bar is written in white. */
export default function SimulatedStatusBar({barStyle}: StatusBarProps) {
  return barStyle === 'light-content' && createElement('style', null, '#phone-edges {color: #fff}');
}

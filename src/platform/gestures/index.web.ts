import {View} from 'react-native';
import type {GestureRoot as Root} from './types';

/** The browser handles gestures by itself, and starts faster without the library for phones. */
export const GestureRoot: Root = View;

import {Dimensions} from 'react-native';
import type {InitialMetrics} from './types';

const {width, height} = Dimensions.get('window');

/** The simulated phone has no notch and no rounded corners. */
export const initialMetrics: InitialMetrics = {
  frame: {x: 0, y: 0, width, height},
  insets: {top: 0, right: 0, bottom: 0, left: 0},
};

import type {TextStyle} from 'react-native';
import {typography} from './typography';

/** A link among other texts. Small letters in the brands' own colours are too pale to read. */
export const smallLink: TextStyle = {
  ...typography.body_medium.DarkSemiBold,
  textDecorationLine: 'underline',
};

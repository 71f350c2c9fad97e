import {selectionAsync} from 'expo-haptics';
import type {Haptics} from './types';

export const haptics: Haptics = {tick: selectionAsync};

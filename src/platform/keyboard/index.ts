import {Keyboard as SystemKeyboard} from 'react-native';
import type {Keyboard} from './types';

export const keyboard: Keyboard = {
  subscribe: listener => {
    const subscriptions = [
      SystemKeyboard.addListener('keyboardDidShow', () => listener(true)),
      SystemKeyboard.addListener('keyboardDidHide', () => listener(false)),
    ];
    return () => {
      for (const subscription of subscriptions) {
        subscription.remove();
      }
    };
  },
};

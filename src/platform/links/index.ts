import {Linking} from 'react-native';
import type {Links} from './types';

export const links: Links = {
  canOpen: link => Linking.canOpenURL(link),
  open: async link => {
    await Linking.openURL(link);
  },
  initialUrl: async () => (await Linking.getInitialURL()) ?? null,
  subscribe: listener => {
    const subscription = Linking.addEventListener('url', ({url}) => listener(url));
    return () => subscription.remove();
  },
};

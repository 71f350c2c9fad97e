import {Linking} from 'react-native';
import type {Links} from './types';

export const links: Links = {
  canOpen: link => Linking.canOpenURL(link),
  open: async link => {
    await Linking.openURL(link);
  },
};

import {openInbox} from 'react-native-email-link';
import type {MailApp} from './types';

export const mailApp: MailApp = {
  openInbox: async () => {
    await openInbox();
  },
};

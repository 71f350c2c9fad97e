import {openInbox} from 'react-native-email-link';
import {t} from '@/i18n/i18n';
import type {MailApp} from './types';

export const mailApp: MailApp = {
  openInbox: async () => {
    // When there are several apps, the user chooses. The library's own words are English.
    await openInbox({removeText: true, cancelLabel: t('cancel')});
  },
};

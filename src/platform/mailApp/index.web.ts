import {simulatedPhone} from '../simulatedPhone';
import type {MailApp} from './types';

export const mailApp: MailApp = {
  openInbox: async () => simulatedPhone.turn({openedLink: 'message://'}),
};

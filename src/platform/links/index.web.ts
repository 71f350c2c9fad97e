import {LINK_PREFIX} from '@/constants/urls';
import {simulatedPhone} from '../simulatedPhone';
import type {Links} from './types';

/** A new phone has a browser, a dialler and a mail app, and none of the maker's other apps. */
const KNOWN_LINKS = /^(https?|tel|telprompt|mailto|sms|App-Prefs):/;

/** Shows what a mail app or the dialler would get. */
const OTHER_APPS = '/panel/outside.html?link=';

const isOwn = (link: string): boolean => link.startsWith(LINK_PREFIX);

export const links: Links = {
  canOpen: async link => isOwn(link) || KNOWN_LINKS.test(link),
  open: async link => {
    if (isOwn(link)) {
      // The phone hands it back to this app.
      simulatedPhone.turn({link});
      simulatedPhone.turn({link: ''});
      return;
    }
    if (!KNOWN_LINKS.test(link)) {
      throw new Error(`No app opens ${link}`);
    }
    simulatedPhone.turn({openedLink: link});
    if (typeof window !== 'undefined') {
      const page = link.startsWith('http') ? link : `${OTHER_APPS}${encodeURIComponent(link)}`;
      window.open?.(page, '_blank', 'noopener');
    }
  },
  initialUrl: async () => simulatedPhone.launchLink || null,
  subscribe: listener =>
    simulatedPhone.watch(
      () => simulatedPhone.switches.link,
      link => {
        if (link) {
          listener(link);
        }
      },
    ),
};

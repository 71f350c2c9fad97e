import {links} from '@/platform/links';
import {Analytics} from '@/services/analytics/Analytics';
import {analyticsText} from '@/utils/analyticsText';

const SCHEME = 'webview://';

export const isWebLink = (message: string): boolean => message.includes(SCHEME);

/** "webview://open?link=…&title=…": opens the link outside the app, if the phone has an app for it. */
export async function openWebLink(message: string): Promise<void> {
  const address = message.slice(message.indexOf(SCHEME));
  const query = URL.canParse(address) ? new URL(address).searchParams : undefined;
  const link = query?.get('link');
  if (!link || !(await links.canOpen(link))) {
    return;
  }
  const title = analyticsText(query?.get('title') || 'webview');
  void Analytics.sendEvent(`${title}_link_tapped`, {link});
  await links.open(link);
}

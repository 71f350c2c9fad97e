import {literal, object, parseJson, pipe, safeParse, string} from 'valibot';
import {links} from '@/platform/links';
import {dialNumber} from '@/services/linkUtils';

const WEB = /^https?:\/\//;
const OTHER_APPS = /^(mailto|sms|whatsapp):/;

/** A page's request to open a link as if the user had tapped it. */
const LinkClick = pipe(string(), parseJson(), object({type: literal('LINK_CLICK'), url: string()}));

/** Not awaited. A failure needs no report: the user sees that no app opens. */
const ignoreFailure = () => {};

async function openIfPossible(url: string): Promise<void> {
  if (await links.canOpen(url)) {
    await links.open(url);
  }
}

/**
 * Decides where a link of a shown page leads. True: it has been handed to another app, and the page
 * stays where it is. Links of our own documents lead to the browser, those of sites stay in the site.
 */
export function handleExternalLink(url: string, isDocument: boolean): boolean {
  if (url.startsWith('tel:')) {
    links
      .open(dialNumber(url.slice('tel:'.length)))
      .catch(() => links.open(url))
      .catch(ignoreFailure);
    return true;
  }
  if (OTHER_APPS.test(url)) {
    openIfPossible(url).catch(ignoreFailure);
    return true;
  }
  if (isDocument && WEB.test(url)) {
    links.open(url).catch(ignoreFailure);
    return true;
  }
  return false;
}

/** False for any other message of a page. */
export function handleLinkClick(message: string, isDocument: boolean): boolean {
  const {success, output} = safeParse(LinkClick, message);
  if (success) {
    handleExternalLink(output.url, isDocument);
  }
  return success;
}

/** Web pages and the documents that the app hands in; never files or code in an address. */
export const isPage = (url: string): boolean => WEB.test(url) || /^about:(blank|srcdoc)/.test(url);

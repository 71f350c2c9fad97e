import {links} from '@/platform/links';
import {phone} from '@/platform/phone';
import {getErrorMessage} from '@/utils/getErrorMessage';

/** An app's pages in the two stores. */
export interface StoreLinkOptions {
  /** The name in the App Store's address. */
  appName: string;
  appStoreId: number;
  /** The App Store's country. */
  appStoreLocale?: string;
  /** The package id. */
  playStoreId: string;
}

const APP_STORE = 'https://apps.apple.com';
const PLAY_STORE = 'https://play.google.com';

export function openInStore({
  appName,
  appStoreId,
  appStoreLocale = 'us',
  playStoreId,
}: StoreLinkOptions): Promise<void> {
  return links.open(
    phone.os === 'ios'
      ? `${APP_STORE}/${appStoreLocale}/app/${appName}/id${appStoreId}`
      : `${PLAY_STORE}/store/apps/details?id=${playStoreId}`,
  );
}

const reportUnknownLink = (link: string) =>
  console.error(`Don't know how to open this URL: ${link}`);

/** Opens another app by its link, or its store page when the phone doesn't have the app. */
export async function openURL(link: string, app: StoreLinkOptions): Promise<void> {
  try {
    if (await links.canOpen(link)) {
      await links.open(link);
    } else {
      reportUnknownLink(link);
      await openInStore(app);
    }
  } catch (error) {
    // How the system says that it found no app for the link.
    if (error instanceof Error && 'code' in error && error.code === 'EUNSPECIFIED') {
      return openInStore(app);
    }
    throw new Error(`Could not open ${app.appName}. ${getErrorMessage(error)}`);
  }
}

/** Opens a page outside of the app. Nobody waits for it, so a failure is only written down. */
export async function openAmazonLink(link: string): Promise<void> {
  try {
    await links.open(link);
  } catch {
    reportUnknownLink(link);
  }
}

/** The link that calls a number. On iOS this form asks first and returns to the app afterwards. */
export const dialNumber = (number: string): string =>
  `${phone.os === 'ios' ? 'telprompt' : 'tel'}:${number}`;

import {CommonActions} from '@react-navigation/native';
import {IS_ORVELLO} from '@/constants/appConstants';
import {links} from '@/platform/links';
import {navigationRef} from '@/services/navigation/navigationRef';
import {waitForNavigationToBeReady} from '@/services/navigation/navigationUtils';
import type {UserStore} from '@/stores/user/UserStore';
import {openAppLink} from './openAppLink';

const RESET_PASSWORD_PATH = '/reset-password';

/** Opens the links that the system hands to the app. */
export class FirebaseDLService {
  constructor(private readonly userStore: UserStore) {}

  async handleDeepLink(link?: string | null): Promise<void> {
    if (!link) {
      return;
    }
    await waitForNavigationToBeReady();
    const url = parseUrl(link);
    if (!url) {
      // Without the query, which can hold the token of a password reset.
      console.warn('[FirebaseDLService] Ignoring malformed deep link URL:', link.split('?')[0]);
    } else if (url.pathname === RESET_PASSWORD_PATH) {
      this.openPasswordReset(url.searchParams);
    } else {
      openAppLink(link, this.userStore.userFeatures);
    }
  }

  /** Returns what ends it. */
  subscribeForegroundEvents(): () => void {
    return links.subscribe(link => {
      this.handleDeepLink(link).catch(error =>
        console.warn('[FirebaseDLService] Foreground deep link error:', error),
      );
    });
  }

  /** Opens the link that launched the app. */
  async subscribeBackgroundEvents(): Promise<void> {
    try {
      await this.handleDeepLink(await links.initialUrl());
    } catch (error) {
      console.warn('[FirebaseDLService] Background deep link error:', error);
    }
  }

  private openPasswordReset(query: URLSearchParams): void {
    const email = query.get('email');
    const token = query.get('token');
    // Both brands open the links of the scheme, and only one has passwords.
    if (!IS_ORVELLO || this.userStore.currentUser?.userId || !email || !token) {
      return;
    }
    navigationRef.dispatch(
      CommonActions.reset({
        index: 0,
        routes: [{name: 'VerificationCode', params: {email, token}}],
      }),
    );
  }
}

function parseUrl(link: string): URL | undefined {
  try {
    return new URL(link);
  } catch {
    return undefined;
  }
}

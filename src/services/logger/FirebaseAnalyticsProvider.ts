import {firebaseAnalytics} from '@/platform/firebaseAnalytics';
import {session} from '@/services/session';
import {getHashedUserID} from '@/utils/masking';
import {getUserFeature} from '@/utils/userUtils';
import type {LoggedUser, LogMessage, LogProvider} from './types';

/** Records each log message as an event of Firebase Analytics. */
export class FirebaseAnalyticsProvider implements LogProvider {
  private stopFollowingSession = () => {};

  start(): void {
    this.stopFollowingSession = session.onEnd(forgetUser);
  }

  shutDown(): void {
    this.stopFollowingSession();
  }

  async log({event, ...props}: LogMessage): Promise<void> {
    if (!firebaseAnalytics.isAvailable || !event) {
      return;
    }
    try {
      await firebaseAnalytics.logEvent(event, {
        timestamp: new Date().toISOString(),
        event,
        props,
      });
    } catch (error) {
      console.error('Error sending logs', error);
      throw error;
    }
  }

  async setUserData({userId, email, eligibilityId, features}: LoggedUser): Promise<void> {
    if (!firebaseAnalytics.isAvailable) {
      return;
    }
    try {
      if (userId === undefined || userId === null) {
        throw new Error('The user has no id');
      }
      await firebaseAnalytics.setUserId(String(userId));
      await firebaseAnalytics.setUserProperties({
        hashedEmail: email ? getHashedUserID(email) : null,
        eid: eligibilityId ?? null,
        sub: features ? getUserFeature(features) : null,
      });
    } catch (error) {
      console.error('Error setting user data', error);
      throw error;
    }
  }
}

const forgetUser = async (): Promise<void> => {
  if (!firebaseAnalytics.isAvailable) {
    return;
  }
  await firebaseAnalytics.setUserId(null);
  await firebaseAnalytics.setUserProperties({hashedEmail: null, eid: null, sub: null});
};

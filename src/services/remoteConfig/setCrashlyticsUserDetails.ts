import {crashlytics} from '@/platform/crashlytics';
import type {LoggedUser} from '@/services/logger/types';
import {getHashedUserID} from '@/utils/masking';
import {getUserFeature} from '@/utils/userUtils';

/** Tells crash reporting who is signed in, by id and hashed e-mail. */
export async function setCrashlyticsUserDetails(user: LoggedUser): Promise<void> {
  try {
    await crashlytics.setUserId(String(user.userId));
    // An empty text clears the value of the last person on this phone.
    await crashlytics.setAttributes({
      hashedEmail: getHashedUserID(user.email),
      eid: user.eligibilityId ?? '',
      sub: user.features ? getUserFeature(user.features) : '',
    });
  } catch (error) {
    console.error('Error setting user data', error);
    throw error;
  }
}

/** Crashes on the sign-in pages must not name the user who has signed out. */
export async function clearCrashlyticsUserDetails(): Promise<void> {
  await crashlytics.setUserId('');
  await crashlytics.setAttributes({hashedEmail: '', eid: '', sub: ''});
}

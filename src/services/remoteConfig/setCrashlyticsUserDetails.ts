import {crashlytics} from '@/platform/crashlytics';
import type {LoggedUser} from '@/services/logger/types';
import {getHashedUserID} from '@/utils/masking';
import {getUserFeature} from '@/utils/userUtils';

/** Crash reports say whom they are about, without a name. */
export async function setCrashlyticsUserDetails(user: LoggedUser): Promise<void> {
  try {
    await crashlytics.setUserId(String(user.userId));
    // An empty text also clears what the last person on this phone left.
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

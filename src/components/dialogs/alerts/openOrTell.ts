import {EMAIL_STATUS} from '@/constants/appConstants';
import {links} from '@/platform/links';
import {showNoAppAlert} from './showNoAppAlert';

type Status = (typeof EMAIL_STATUS)[keyof typeof EMAIL_STATUS];

/** Leaves for the app that takes the link, and tells the user when there is none. */
export async function openOrTell(link: string): Promise<Status> {
  try {
    await links.open(link);
    return EMAIL_STATUS.success;
  } catch {
    showNoAppAlert();
    return EMAIL_STATUS.failed;
  }
}

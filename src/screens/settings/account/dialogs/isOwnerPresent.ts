import {t} from '@/i18n/i18n';
import {localAuthentication} from '@/platform/localAuthentication';

/** Has the phone ask for its lock. A phone without one can't tell, so that whoever holds it may go on. */
export async function isOwnerPresent(): Promise<boolean> {
  const hasLock = await localAuthentication.isAvailable().catch(() => true);
  return (
    !hasLock ||
    (await localAuthentication.authenticate(t('delete_account_prompt')).catch(() => false))
  );
}

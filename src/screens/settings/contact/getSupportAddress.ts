import type {ContactSupportDetails} from '@/services/remoteConfig/remoteConfigDefaults';

interface SupportAddress {
  email: string;
  /** As the user reads it. */
  display: string;
}

/** The camera program has an address of its own, if support has given it one. */
export function getSupportAddress(
  contact: Partial<ContactSupportDetails> | undefined,
  isZNTSensorless: boolean,
): SupportAddress | undefined {
  const {email, email_display, email_znt, email_znt_display} = contact ?? {};
  if (isZNTSensorless && email_znt) {
    return {email: email_znt, display: email_znt_display || email_znt};
  }
  return email ? {email, display: email_display || email} : undefined;
}

import {settings} from '@/platform/settings';

/** Where the user enrols in the posture program. An id that the user lacks stays empty. */
export function getPostureEnrollmentUrl(employerId?: string, eligibilityId?: string): string {
  const emp = encodeURIComponent(employerId ?? '');
  const eid = encodeURIComponent(eligibilityId ?? '');
  return `${settings.POSTURE_ENROLLMENT_URL}?emp=${emp}&eid=${eid}&origin=msk_app`;
}

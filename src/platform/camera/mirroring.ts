import {phone} from '@/platform/phone';

/**
 * Whether films show the user as a mirror does. The analysis tells left from right by this, so the
 * camera must keep to it.
 */
export const areRecordingsMirrored = (): boolean => phone.os === 'ios';

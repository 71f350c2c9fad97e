/** What the standard images install. */
export const APP_FIRMWARE_VERSION = '2.6.7';
/** What the stand-up images install: the first firmware that tells sitting from standing. */
export const STANDUP_MIN_FW_VERSION = '2.6.8';
/** From here on a sensor takes image B alone; older ones need the full image. */
export const MINIMUM_VERSION_FOR_SOFT = '2.2.0';

// The images, in the app's documents folder.
export const FULL_DFU_FILENAME = 'FULL_DFU.zip';
export const IMG_B_DFU_FILENAME = 'IMG_B_DFU.zip';
export const STANDUP_FULL_DFU_FILENAME = 'STANDUP_FULL_DFU.zip';
export const STANDUP_IMG_B_DFU_FILENAME = 'STANDUP_IMG_B_DFU.zip';
// Public; the app itself doesn't use it.
export const FIRMWARE_REVISION_NUMBER = 'REV_04';

// Public; the app itself doesn't use it.
/** Percent. The app asks for more before it starts: `LOW_BATTERY_VALUE`. */
export const MIN_BATTERY_ALLOWED_FOR_DFU = 5;
/** The screen of the update closes so many ms after a success. */
export const DFU_DISMISS_ANIMATION = 3000;

import {APP_FIRMWARE_VERSION, STANDUP_MIN_FW_VERSION} from './firmwareRelease';

/** A firmware text begins with the letter of its image and a blank: "B 2.6.7". */
export const FW_VERSION_SUBSTRING_START_INDEX = 2;

const NO_VERSION = '-';

/** The version alone, or "-" when the text holds none. */
export const withoutPrefix = (version?: string | null): string =>
  version && version.length > FW_VERSION_SUBSTRING_START_INDEX
    ? version.slice(FW_VERSION_SUBSTRING_START_INDEX)
    : NO_VERSION;

// Public; the app itself doesn't use it.
export const checkIfFirmwareUpdateIsNeeded = (version: string): boolean =>
  isOlder(version, APP_FIRMWARE_VERSION);

export const checkIfStandupFirmwareUpdateNeeded = (version: string): boolean =>
  isOlder(version, STANDUP_MIN_FW_VERSION);

// Public; the app itself doesn't use it.
export const isFWVersionValid = (version: string): boolean => /B [\d.]*\d$/m.test(version);

/** Whichever image the text names. */
export const isVersionBelow = (version: string, wanted: string): boolean =>
  compareVersions(withoutPrefix(version), wanted) < 0;

/** Image A is the factory's: it is always replaced. So old is also what tells no version. */
const isOlder = (version: string, wanted: string): boolean =>
  /^a/i.test(version) || withoutPrefix(version) === NO_VERSION || isVersionBelow(version, wanted);

function compareVersions(a: string, b: string): number {
  const [partsA, partsB] = [a, b].map(text => text.split('.').map(Number));
  for (const [index, part] of (partsB ?? []).entries()) {
    const difference = (partsA?.[index] ?? 0) - part;
    if (difference !== 0) {
      return difference;
    }
  }
  return 0;
}

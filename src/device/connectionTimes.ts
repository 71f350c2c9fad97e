// ms

/**
 * Length of a scan, and the limit of a connection and of the discovery of its services. Users wait longer for a sensor
 * that isn't there: a page tries several times (`MAX_CONNECT_ATTEMPTS`), and each try can scan twice.
 */
export const DEFAULT_SCAN_TIMEOUT = 10_000;
/** iPhones don't know at once whether Bluetooth is on. */
export const IOS_BLUETOOTH_STATE_DELAY = 1000;
/** Limit of the silent connection when the app comes to the foreground. */
export const FOREGROUND_CONNECT_TIMEOUT = 30_000;

/** A scan ends with so many sensors. */
export const DEFAULT_DEVICES_NUMBER_TO_SEARCH = 1;

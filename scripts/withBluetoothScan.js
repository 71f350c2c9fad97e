const {withAndroidManifest} = require('expo/config-plugins');

const SCAN = 'android.permission.BLUETOOTH_SCAN';

/**
 * The Bluetooth library's manifest promises that scans never tell where the phone is. Android then
 * hides whatever may be a beacon, sensors too. The app asks for the location anyway.
 */
module.exports = config =>
  withAndroidManifest(config, manifest => {
    const permissions = manifest.modResults.manifest['uses-permission'] ?? [];
    const scan = permissions.find(({$}) => $['android:name'] === SCAN);
    if (!scan) {
      throw new Error(`${SCAN} is missing among the permissions`);
    }
    scan.$['tools:remove'] = 'android:usesPermissionFlags';
    return manifest;
  });

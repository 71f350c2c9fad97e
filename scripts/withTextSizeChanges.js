const {AndroidConfig, withAndroidManifest} = require('expo/config-plugins');

/** Lets the app take another text size as it runs. Android would draw all of it anew, from its first page. */
module.exports = config =>
  withAndroidManifest(config, manifest => {
    const {$: activity} = AndroidConfig.Manifest.getMainActivityOrThrow(manifest.modResults);
    const changes = activity['android:configChanges']?.split('|') ?? [];
    activity['android:configChanges'] = [...new Set([...changes, 'fontScale'])].join('|');
    return manifest;
  });

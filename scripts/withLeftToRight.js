const {AndroidConfig, withAndroidManifest} = require('expo/config-plugins');

/** Braze's manifest supports pages from right to left. Builds fail unless the app's own "no" replaces that. */
module.exports = config =>
  withAndroidManifest(config, manifest => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(manifest.modResults);
    application.$['tools:replace'] = 'android:supportsRtl';
    return manifest;
  });

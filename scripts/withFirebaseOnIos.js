const {withAppDelegate, withPodfile} = require('expo/config-plugins');

// As Swift packages, Firebase's libraries would need all other libraries to be dynamic.
const USE_PODS = '$RNFirebaseDisableSPM = true';

const START = 'FirebaseApp.configure()';
const LAST_STEP = 'return super.application(application, didFinishLaunchingWithOptions';

/** What Firebase's own plugin (26) leaves undone: it does not know the app delegate of Expo 58. */
module.exports = config => {
  const withPods = withPodfile(config, podfile => {
    const {contents} = podfile.modResults;
    if (!contents.includes(USE_PODS)) {
      podfile.modResults.contents = `${USE_PODS}\n${contents}`;
    }
    return podfile;
  });
  if (!config.ios?.googleServicesFile) {
    return withPods;
  }
  return withAppDelegate(withPods, delegate => {
    const {contents} = delegate.modResults;
    if (!contents.includes(LAST_STEP)) {
      throw new Error('Firebase cannot be started: the app delegate has changed');
    }
    if (!contents.includes(START)) {
      delegate.modResults.contents = contents.replace(LAST_STEP, `${START}\n    ${LAST_STEP}`);
    }
    return delegate;
  });
};

const {withAppDelegate, withPodfile} = require('expo/config-plugins');

// As Swift packages, Firebase's libraries would need all other libraries to be dynamic.
const USE_PODS = '$RNFirebaseDisableSPM = true';

const LINKING = 'config = use_native_modules!(config_command)';

// Crashlytics checks the account's settings in every build, and fails one that has none.
const LINKING_WITHOUT_CHECK = `native_modules = list_native_modules!(config_command)
  if Dir[File.join(__dir__, '*', 'GoogleService-Info.plist')].empty?
    native_modules[:ios_packages].each do |found|
      found.delete(:script_phases) if found[:name] == '@react-native-firebase/crashlytics'
    end
  end
  config = link_native_modules!(native_modules)`;

const START = 'FirebaseApp.configure()';
const LAST_STEP = 'return super.application(application, didFinishLaunchingWithOptions';

/** What Firebase's own plugin (26) leaves undone: it does not know the app delegate of Expo 58. */
module.exports = config => {
  const withPods = withPodfile(config, podfile => {
    const {contents} = podfile.modResults;
    if (!contents.includes(USE_PODS)) {
      if (!contents.includes(LINKING)) {
        throw new Error('Builds without Firebase would fail: the Podfile has changed');
      }
      const linked = contents.replace(LINKING, LINKING_WITHOUT_CHECK);
      podfile.modResults.contents = `${USE_PODS}\n${linked}`;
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

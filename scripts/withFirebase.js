const {withAppDelegate, withPlugins, withPodfile} = require('expo/config-plugins');

const PLUGINS = [
  '@react-native-firebase/app',
  '@react-native-firebase/auth',
  // Without it, Android ends the app at its start.
  '@react-native-firebase/crashlytics',
];

/**
 * Firebase's settings files belong to an account, one for each system. Its plugins want both, so what they would
 * do to a system without one is taken back: Firebase stays off there.
 */
const withOwnPlugins = config => {
  const systems = ['android', 'ios'].filter(system => !config[system].googleServicesFile);
  const before = Object.fromEntries(systems.map(system => [system, {...config.mods?.[system]}]));
  const changed = withPlugins(config, PLUGINS);
  return {...changed, mods: {...changed.mods, ...before}};
};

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
const withIos = config => {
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

module.exports = config => withIos(withOwnPlugins(config));

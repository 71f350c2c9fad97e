// Jest itself sets it only where the shell doesn't.
process.env.NODE_ENV = 'test';

const ios = require('jest-expo/ios/jest-preset');
const android = require('jest-expo/android/jest-preset');

/** The simulated phone in place of the real one. */
const SIMULATED_PHONE = {
  '^@/platform/(?!simulated)([^/]+)$': '<rootDir>/src/platform/$1/index.web.ts',
};

const project = (
  displayName,
  {preset = ios, timeZone = 'UTC', platform = SIMULATED_PHONE, ...extra},
) => {
  // These two belong to the whole run, not to one of its projects.
  const {passWithNoTests: _, watchPlugins: __, ...settings} = preset;
  return {
    ...settings,
    displayName,
    testEnvironment: '<rootDir>/scripts/jest/timeZoneEnvironment.js',
    testEnvironmentOptions: {timeZone},
    // Before the preset's own rule for assets: the first match counts.
    transform: {'\\.svg$': '<rootDir>/scripts/jest/svgAsText.js', ...settings.transform},
    moduleNameMapper: {
      ...platform,
      '^@/(.*)$': '<rootDir>/src/$1',
      '^@simulator/(.*)$': '<rootDir>/simulator/$1',
      '\\.wasm$': '<rootDir>/scripts/jest/sqliteFile.js',
      // Jest runs CommonJS; these packages would offer it modules.
      '^lucide-react-native/icons/(.*)$':
        '<rootDir>/node_modules/lucide-react-native/dist/cjs/icons/$1.js',
      '^(d3-path|d3-shape)$': '<rootDir>/node_modules/$1/dist/$1.js',
      ...settings.moduleNameMapper,
    },
    transformIgnorePatterns: [
      'node_modules/(?!((jest-)?react-native|@react-native(-community|-firebase)?|expo(nent)?|@expo(nent)?/.*|react-navigation|@react-navigation/.*|standard-navigation|mobx|mobx-react-lite|@segment/.*|@braze/.*|@boterop/.*|@dr.pogodin/.*|@sentry/.*|lottie-react-native|lucide-react-native|axios|uuid)/?)',
    ],
    ...extra,
    setupFiles: [
      ...settings.setupFiles,
      'react-native-gesture-handler/jestSetup',
      ...(extra.setupFiles ?? []),
    ],
  };
};

/** Tests of what runs on phones only: the real libraries on stand-ins for their native halves. */
const phone = (displayName, preset) =>
  project(displayName, {
    preset,
    platform: {},
    testEnvironment: '<rootDir>/scripts/jest/phoneEnvironment.js',
    testMatch: ['<rootDir>/src/**/*.phone.test.{ts,tsx}'],
    testPathIgnorePatterns: [],
    setupFiles: [
      '<rootDir>/simulator/testing/nativeModules.ts',
      // The app's entry loads it first, too.
      '<rootDir>/src/platform/crypto/index.ts',
    ],
  });

module.exports = {
  watchPlugins: ios.watchPlugins,
  // The first test of a file may wait until its imports are compiled.
  testTimeout: 30_000,
  // ms; workers that have run many tests need a moment to tidy up their memory before they go.
  workerGracefulExitTimeout: 5000,
  // Each test leaves some memory taken. Above this, a worker ends and another takes over.
  workerIdleMemoryLimit: '500MB',
  projects: [
    project('app', {
      testMatch: ['<rootDir>/{src,simulator}/**/*.test.{ts,tsx}'],
      testPathIgnorePatterns: ['\\.phone\\.test\\.'],
    }),
    // Whatever reads or writes stored entries, on a phone that takes its time for the secret ones.
    project('slow-key-store', {
      testMatch: [
        '<rootDir>/src/{stores,app/signedIn,services/{api,chat,storage,firebase}}/**/*.test.{ts,tsx}',
      ],
      testPathIgnorePatterns: ['\\.phone\\.test\\.'],
      setupFiles: ['<rootDir>/scripts/jest/slowKeyStore.ts'],
      // Tests wait for stored entries without letting time pass themselves.
      fakeTimers: {advanceTimers: true},
    }),
    // People live west of Greenwich, where a moment and its day in UTC part ways every evening.
    project('new-york', {
      timeZone: 'America/New_York',
      testMatch: ['<rootDir>/src/**/{date*,*Date*}.test.{ts,tsx}'],
      testPathIgnorePatterns: ['\\.phone\\.test\\.'],
    }),
    phone('iphone', ios),
    phone('android', android),
  ],
};

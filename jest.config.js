// These two belong to the whole run, not to one of its projects.
const {passWithNoTests: _, watchPlugins, ...preset} = require('jest-expo/ios/jest-preset');

const project = (displayName, timeZone, extra) => ({
  ...preset,
  displayName,
  testEnvironment: '<rootDir>/scripts/jest/timeZoneEnvironment.js',
  testEnvironmentOptions: {timeZone},
  // Before the preset's own rule for assets: the first match counts.
  transform: {'\\.svg$': '<rootDir>/scripts/jest/svgAsText.js', ...preset.transform},
  setupFiles: [...preset.setupFiles, 'react-native-gesture-handler/jestSetup'],
  moduleNameMapper: {
    '^@/platform/sqlite$': '<rootDir>/src/platform/sqlite/index.node.ts',
    '^@/platform/(?!simulated)([^/]+)$': '<rootDir>/src/platform/$1/index.web.ts',
    '^@/(.*)$': '<rootDir>/src/$1',
    '^@simulator/(.*)$': '<rootDir>/simulator/$1',
    // Jest runs CommonJS; the package would offer it modules.
    '^lucide-react-native/icons/(.*)$':
      '<rootDir>/node_modules/lucide-react-native/dist/cjs/icons/$1.js',
    ...preset.moduleNameMapper,
  },
  transformIgnorePatterns: [
    'node_modules/(?!((jest-)?react-native|@react-native(-community|-firebase)?|expo(nent)?|@expo(nent)?/.*|react-navigation|@react-navigation/.*|standard-navigation|mobx|mobx-react-lite|@segment/.*|lucide-react-native|axios|uuid)/?)',
  ],
  ...extra,
});

module.exports = {
  watchPlugins,
  projects: [
    project('app', 'UTC', {testMatch: ['<rootDir>/{src,simulator}/**/*.test.{ts,tsx}']}),
    // People live west of Greenwich, where a moment and its day in UTC part ways every evening.
    project('new-york', 'America/New_York', {testMatch: ['<rootDir>/src/**/*[dD]ate*.test.ts']}),
  ],
};

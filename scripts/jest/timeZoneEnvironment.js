const NativeEnvironment = require('jest-expo/src/preset/nativeEnvironment');

/** Runs a test file in the time zone that its project names. */
module.exports = class TimeZoneEnvironment extends NativeEnvironment {
  constructor(config, context) {
    process.env.TZ = config.projectConfig.testEnvironmentOptions.timeZone;
    super(config, context);
    // Some services tick for as long as the app runs. The test run ends without waiting for them.
    const {setInterval} = this.global;
    this.global.setInterval = (...args) => setInterval(...args).unref();
  }
};

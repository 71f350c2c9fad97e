const NativeEnvironment = require('jest-expo/src/preset/nativeEnvironment');

/** Runs a test file in the time zone that its project names. */
module.exports = class TimeZoneEnvironment extends NativeEnvironment {
  constructor(config, context) {
    process.env.TZ = config.projectConfig.testEnvironmentOptions.timeZone;
    super(config, context);
    // Some services tick for as long as the app runs, which is here as long as the test file does.
    this.intervals = [];
    const {setInterval} = this.global;
    this.global.setInterval = (...args) => {
      const interval = setInterval(...args);
      this.intervals.push(interval);
      return interval;
    };
  }

  async teardown() {
    this.intervals.forEach(clearInterval);
    await super.teardown();
  }
};

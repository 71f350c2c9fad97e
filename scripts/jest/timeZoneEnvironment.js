const NativeEnvironment = require('jest-expo/src/preset/nativeEnvironment');

/** Runs a test file in the time zone that its project names. */
module.exports = class TimeZoneEnvironment extends NativeEnvironment {
  constructor(config, context) {
    process.env.TZ = config.projectConfig.testEnvironmentOptions.timeZone;
    super(config, context);
    // Some timers run for as long as the app does, which is here as long as the test file.
    this.timers = [];
    for (const name of ['setInterval', 'setTimeout']) {
      const start = this.global[name];
      this.global[name] = (...args) => {
        const timer = start(...args);
        this.timers.push(timer);
        return timer;
      };
    }
  }

  async teardown() {
    this.timers.forEach(clearTimeout);
    await super.teardown();
  }
};

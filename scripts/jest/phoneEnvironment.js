const MISSING = require('../../simulator/phone/missingOnPhones.json');
const TimeZoneEnvironment = require('./timeZoneEnvironment');

/** Runs a test file with only what phones have, so that it fails where they would. */
module.exports = class PhoneEnvironment extends TimeZoneEnvironment {
  constructor(config, context) {
    super(config, context);
    for (const [place, names] of Object.entries(MISSING)) {
      const object = place.split('.').reduce((parent, name) => parent[name], this.global);
      for (const name of names) {
        delete object[name];
      }
    }
  }
};

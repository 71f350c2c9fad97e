const TimeZoneEnvironment = require('./timeZoneEnvironment');

/** What Node has and the engine of phones lacks, by its place in the global scope. */
const MISSING = {
  globalThis: [
    'BroadcastChannel',
    'caches',
    'crypto',
    'Crypto',
    'CryptoKey',
    'localStorage',
    'sessionStorage',
    'Storage',
    'SubtleCrypto',
    'WebAssembly',
  ],
  Intl: [
    'DisplayNames',
    'DurationFormat',
    'ListFormat',
    'Locale',
    'PluralRules',
    'RelativeTimeFormat',
    'Segmenter',
  ],
};

/** Runs a test file with only what phones have, so that it fails where they would. */
module.exports = class PhoneEnvironment extends TimeZoneEnvironment {
  constructor(config, context) {
    super(config, context);
    for (const [place, names] of Object.entries(MISSING)) {
      for (const name of names) {
        delete this.global[place][name];
      }
    }
  }
};

const {
  projects: [app],
} = require('../../jest.config');

/** Runs measurements in Node, on the app's modules as its own tests have them. */
module.exports = {
  ...app,
  rootDir: '../..',
  testMatch: ['<rootDir>/scripts/bench/inNode.ts'],
};

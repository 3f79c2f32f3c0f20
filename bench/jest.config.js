const config = require('../jest.config.js');

/** Runs the benchmarks that need no browser, one at a time. */
module.exports = {
  ...config,
  rootDir: '..',
  testMatch: ['<rootDir>/bench/*.bench.ts'],
  maxWorkers: 1,
};

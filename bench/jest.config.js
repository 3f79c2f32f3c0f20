const config = require('../jest.config.js');

/** The figures that need no browser. */
module.exports = { ...config, rootDir: '..', testMatch: ['<rootDir>/bench/*.bench.ts'] };

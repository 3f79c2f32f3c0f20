require('./scripts/testing.cjs');
const preset = require('jest-expo/android/jest-preset');

/** Packages that ship ES modules and need transforming, in addition to the preset's list. */
const modules = ['@noble/hashes', '@shopify/flash-list', 'react-redux', 'redux', 'redux-thunk'];

module.exports = {
  preset: 'jest-expo/android',
  // Generous, because tests run slowly on a busy machine.
  testTimeout: 60_000,
  // On a busy machine even a worker without open handles needs more than Jest's 500 ms to exit.
  workerGracefulExitTimeout: 5000,
  testMatch: ['<rootDir>/src/**/*.test.{ts,tsx}'],
  setupFiles: ['<rootDir>/src/platform/jest.setup.ts'],
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
  transformIgnorePatterns: preset.transformIgnorePatterns.map((pattern) =>
    pattern.replace('(?!', `(?!(${modules.join('|')})/|`),
  ),
};

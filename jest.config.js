const preset = require('jest-expo/android/jest-preset');

/** Packages whose React Native build is made of ES modules, beside those that the preset knows. */
const modules = ['@noble/hashes', '@shopify/flash-list', 'react-redux', 'redux', 'redux-thunk'];

module.exports = {
  preset: 'jest-expo/android',
  // A test may wait for its turn on a busy machine.
  testTimeout: 60_000,
  // There a worker that holds nothing open also needs more than Jest's half second to end.
  workerGracefulExitTimeout: 5000,
  testMatch: ['<rootDir>/src/**/*.test.{ts,tsx}'],
  setupFiles: ['<rootDir>/src/platform/jest.setup.ts'],
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
  transformIgnorePatterns: preset.transformIgnorePatterns.map((pattern) =>
    pattern.replace('(?!', `(?!(${modules.join('|')})/|`),
  ),
};

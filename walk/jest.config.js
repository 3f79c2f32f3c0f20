const {
  testTimeout,
  workerGracefulExitTimeout,
  testMatch,
  ...unitTests
} = require('../jest.config');

module.exports = {
  rootDir: '..',
  // The first test compiles the whole app.
  testTimeout: 420_000,
  workerGracefulExitTimeout,
  projects: ['android', 'ios'].map((system) => ({
    ...unitTests,
    displayName: system,
    preset: `jest-expo/${system}`,
    rootDir: `${__dirname}/..`,
    testMatch: ['<rootDir>/walk/*.test.tsx'],
  })),
};

const { realpathSync } = require('node:fs');
const { join } = require('node:path');

/**
 * The imports of these files and folders are evaluated on first use, which shortens the app's start
 * in the browser, and that of the unit tests. On the phones metro.config.js does so for all files.
 */
const pathsWithLazyImports = [
  // Pages load when they are opened.
  'src/app/navigator/pages.ts',
  // The first screen needs few of the modules that these import: other tabs, search results, links.
  'src/screens/PageBoundary.tsx',
  'src/screens/home/',
  'src/screens/search/SearchTabPage.tsx',
  'src/screens/search/browsing/',
  'src/services/AppManager.ts',
  // The player's views, its requests, downloads and the share menu load when they are used.
  'src/player/audioEvents.ts',
  'src/state/catalogue/downloadQueue.ts',
  'src/player/views/PlayerHost.tsx',
  // The table of HTML entities loads when the first description is decoded.
  'src/core/text/plainText.ts',
].map((path) => realpathSync(join(__dirname, path)));

const lazyImports = {
  // A test's imports run in their order, since the first ones set up the mocks.
  test: (file = '') =>
    !file.includes('.test.') && pathsWithLazyImports.some((path) => file.startsWith(path)),
  plugins: [['@babel/plugin-transform-modules-commonjs', { lazy: () => true }]],
};

module.exports = (api) => {
  // No lazy imports in development: their files wouldn't declare the variables that Fast Refresh adds.
  const isDevelopment = api.caller((caller) => Boolean(caller?.isDev));
  return { presets: ['babel-preset-expo'], overrides: isDevelopment ? [] : [lazyImports] };
};

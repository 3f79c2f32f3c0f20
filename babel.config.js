/**
 * What a file pages.ts names runs when it is first opened, and so do the search tab's other modes and
 * its results: the start has enough to do without them.
 */
const pagesWhenOpened = {
  test: (file) => /[\\/](pages\.ts|SearchTabPage\.tsx|discoveryCards\.tsx)$/.test(file ?? ''),
  plugins: [['@babel/plugin-transform-modules-commonjs', { lazy: () => true }]],
};

module.exports = (api) => {
  api.cache.forever();
  return { presets: ['babel-preset-expo'], overrides: [pagesWhenOpened] };
};

/** What a file pages.ts names runs when it is first opened: the start has enough to do without it. */
const pagesWhenOpened = {
  test: (file) => /[\\/]pages\.ts$/.test(file ?? ''),
  plugins: [['@babel/plugin-transform-modules-commonjs', { lazy: () => true }]],
};

module.exports = (api) => {
  api.cache.forever();
  return { presets: ['babel-preset-expo'], overrides: [pagesWhenOpened] };
};

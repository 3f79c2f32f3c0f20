/** A page's module runs when the page is first opened: the start has enough to do without them. */
const pagesWhenOpened = {
  test: (file) => /navigator[\\/]pages\.ts$/.test(file ?? ''),
  plugins: [['@babel/plugin-transform-modules-commonjs', { lazy: () => true }]],
};

module.exports = (api) => {
  api.cache.forever();
  return { presets: ['babel-preset-expo'], overrides: [pagesWhenOpened] };
};

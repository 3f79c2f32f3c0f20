/** What these files import runs when it is first used: the start has enough to do without it. */
const filesOfLateImports = [
  // A page runs when it is opened, and so do the search tab's other modes and its results.
  'pages.ts',
  'SearchTabPage.tsx',
  'discoveryCards.tsx',
  // The player's views and the share menu, when something plays.
  'PlayerHost.tsx',
  // The table of HTML's named characters, when a description is read.
  'plainText.ts',
];

const lateImports = {
  test: (file) => filesOfLateImports.includes(file?.split(/[\\/]/).at(-1)),
  plugins: [['@babel/plugin-transform-modules-commonjs', { lazy: () => true }]],
};

module.exports = (api) => {
  api.cache.forever();
  return { presets: ['babel-preset-expo'], overrides: [lateImports] };
};

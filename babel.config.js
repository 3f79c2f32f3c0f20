/** The imports of these files are evaluated on first use, which shortens the app's start. */
const filesOfLateImports = [
  // Pages load when they are opened, and so do the Search tab's other modes and its results.
  'pages.ts',
  'SearchTabPage.tsx',
  'discoveryCards.tsx',
  // The player's views and the share menu load when playback starts.
  'PlayerHost.tsx',
  // The table of HTML entities loads when the first description is decoded.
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

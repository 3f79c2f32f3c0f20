const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
const { getTransformOptions } = config.transformer;

/**
 * On the phones a module runs when something of it is first used, so half of them don't delay the
 * first screen. The browser has a list of lazy imports instead: see babel.config.js.
 */
config.transformer.getTransformOptions = async (entryPoints, options, getDependencies) => {
  const { transform } = await getTransformOptions(entryPoints, options, getDependencies);
  return { transform: { ...transform, inlineRequires: options.platform !== 'web' } };
};

module.exports = config;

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

/**
 * The folders that the demo service and our commands write to. For each file there, a running app would
 * show "Refreshing...".
 */
const output = /^(?:build|dist|test-results)(?:\/|$)/;
config.resolver.blockList = [output].concat(config.resolver.blockList);

/**
 * EXPO_NO_DOTENV is to keep out the settings in `.env.local`, which may name a real service. Expo builds
 * them into development scripts all the same, unless Metro can't see the file.
 */
if (process.env.EXPO_NO_DOTENV) config.resolver.blockList.push(/(?:^|\/)\.env[^/]*$/);

module.exports = config;

const { getDefaultConfig } = require('expo/metro-config');
const { version } = require('./babel/directImports');

const config = getDefaultConfig(__dirname);

// A module runs when something of it is first used, not when the file that names it loads: the start pays for the
// first screen alone, and an entry that re-exports a whole package costs nothing.
const usual = config.transformer.getTransformOptions;
config.transformer.getTransformOptions = async (...args) => {
  const options = await usual?.(...args);
  return { ...options, transform: { ...options?.transform, inlineRequires: true } };
};

config.cacheVersion = version;

module.exports = config;

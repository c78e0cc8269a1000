const { join } = require('node:path');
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

/** Modules that packages name and the application does without. */
const replaced = [
  // The connection to sites of the Web3 wallet: the application's own shims and storage take their place. Its URLs would leave
  // a site the name of another one, written with letters that look the same.
  '@react-native-async-storage/async-storage',
  'react-native-get-random-values',
  'react-native-url-polyfill/auto',
  // Crash reports: recordings and forms for web pages, and names for traces. Here they would be an eighth of the phones' script.
  '@sentry/replay',
  '@sentry/replay-canvas',
  '@sentry/feedback',
  './feedbackAsync.js',
  './feedbackSync.js',
  '@sentry/conventions/attributes',
];
/** Modules that packages name, and ours in their place. */
const ours = { '@walletconnect/safe-json': join(__dirname, 'packages/orvane/src/walletConnect/safeJson.ts') };
config.resolver.resolveRequest = (context, name, platform) =>
  replaced.includes(name) ? { type: 'empty' } : context.resolveRequest(context, ours[name] ?? name, platform);

config.cacheVersion = version;

module.exports = config;

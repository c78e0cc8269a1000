const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { version } = require('./babel/directImports');

// Sentry's configuration adds an id to each script, by which crash reports find its source map.
const config = process.env.SENTRY_ORG
  ? require('@sentry/react-native/metro').getSentryExpoConfig(__dirname)
  : getDefaultConfig(__dirname);

// `inlineRequires` runs a module when it is first used, not when it is imported. So the start runs only the
// modules of the first screen, and an index file that re-exports a whole package costs nothing.
const usual = config.transformer.getTransformOptions;
config.transformer.getTransformOptions = async (files, build, getDependencies) => {
  // Developers may try an authentication service on their own machine, which has no certificate.
  if (build.platform === 'web' && process.env.EXPO_PUBLIC_AUTHENTICATION_HOST?.startsWith('https:')) {
    throw new Error(
      'The browser build is for the sandbox only, because anyone can read the passwords and keys that a browser stores. Build for Android or iOS instead, as scripts/README.md describes.',
    );
  }
  const options = await usual?.(files, build, getDependencies);
  return { ...options, transform: { ...options?.transform, inlineRequires: true } };
};

/** Modules that packages import but the application doesn't need. They are replaced by empty ones. */
const replaced = [
  // Imported by WalletConnect, which connects sites to the Web3 wallet. The application has its own shims and
  // storage instead. The URL polyfill would leave look-alike letters in a host name as they are, so that a
  // site could pass for another one.
  '@react-native-async-storage/async-storage',
  'react-native-get-random-values',
  'react-native-url-polyfill/auto',
  // Imported by Sentry: session recordings and feedback forms for web pages, and names for traces. They would
  // make up an eighth of the phones' script.
  '@sentry/replay',
  '@sentry/replay-canvas',
  '@sentry/feedback',
  './feedbackAsync.js',
  './feedbackSync.js',
  '@sentry/conventions/attributes',
];
/** Modules that packages import, and our replacements for them. */
const ours = { '@walletconnect/safe-json': join(__dirname, 'packages/orvane/src/walletConnect/safeJson.ts') };
config.resolver.resolveRequest = (context, name, platform) =>
  replaced.includes(name) ? { type: 'empty' } : context.resolveRequest(context, ours[name] ?? name, platform);

// What the scanner, the animations and the face detector fetch in browsers.
config.resolver.assetExts.push('wasm', 'bin');

config.cacheVersion = version;

module.exports = config;

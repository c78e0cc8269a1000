const { parseProjectEnv } = require('@expo/env');

// Gradle and CocoaPods run this file without the settings in .env.local.
const settings = { ...parseProjectEnv(__dirname, { silent: true }).env, ...process.env };
const notLinked = { platforms: { android: null, ios: null } };

/** Leaves packages out of the native build if the key of their service isn't set. */
const linkedWith = (key, packages) => (settings[key] ? [] : packages.map((name) => [name, notLinked]));

module.exports = {
  dependencies: Object.fromEntries([
    // Firebase changes how the whole iOS project is linked, so builds that don't use it leave it out.
    ...linkedWith(
      'EXPO_PUBLIC_FIREBASE_FILES',
      ['analytics', 'app', 'auth', 'messaging', 'remote-config'].map(
        (name) => `@react-native-firebase/${name}`,
      ),
    ),
    // The package's Android SDK comes from a separate Maven repository, which builds without session
    // recording don't need.
    ...linkedWith('EXPO_PUBLIC_SESSION_RECORDING_KEY', ['react-native-ux-cam']),
  ]),
};

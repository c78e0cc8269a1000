const notLinked = { platforms: { android: null, ios: null } };

/** Native code that builds without the service's key do without. */
const linkedWith = (key, packages) => (process.env[key] ? [] : packages.map((name) => [name, notLinked]));

module.exports = {
  dependencies: Object.fromEntries([
    // It changes how the whole iOS project is linked.
    ...linkedWith(
      'EXPO_PUBLIC_FIREBASE_FILES',
      ['analytics', 'app', 'auth', 'messaging', 'remote-config'].map(
        (name) => `@react-native-firebase/${name}`,
      ),
    ),
    // Its Android SDK lies in a repository of its own.
    ...linkedWith('EXPO_PUBLIC_SESSION_RECORDING_KEY', ['react-native-ux-cam']),
  ]),
};

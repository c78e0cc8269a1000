/** Firebase changes how the whole iOS project is linked, so a build without its files goes without its native code. */
const notLinked = { platforms: { android: null, ios: null } };
const packages = ['analytics', 'app', 'auth', 'messaging', 'remote-config'];

module.exports = process.env.EXPO_PUBLIC_FIREBASE_FILES
  ? {}
  : {
      dependencies: Object.fromEntries(packages.map((name) => [`@react-native-firebase/${name}`, notLinked])),
    };

/**
 * What the hash of the native code leaves out. The hash is the runtime version of updates over the air: an
 * update reaches only builds with the same one. This list replaces Expo's own, which lacks the last two.
 */
module.exports = {
  sourceSkips: ['AutolinkingConfigPaths', 'ExpoConfigVersions', 'GitIgnore', 'PackageJsonScriptsAll'],
};

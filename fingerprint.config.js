/**
 * What the hash of the native code leaves out. The hash is the runtime version of updates over the air: an
 * update reaches only builds with the same one.
 */
module.exports = {
  // Replaces Expo's own list, which lacks the last two.
  sourceSkips: ['AutolinkingConfigPaths', 'ExpoConfigVersions', 'GitIgnore', 'PackageJsonScriptsAll'],
  // Licences, icons, and schemes that the hash of app.config.ts contains already.
  ignorePaths: ['scripts/{licences,nativeLicences}.ts', 'src/assets/app/*', 'src/platform/mailSchemes.ts'],
};

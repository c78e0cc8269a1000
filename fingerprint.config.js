const { hash } = require('node:crypto');
const { readFileSync } = require('node:fs');
const { resolve } = require('node:path');

const { EXPO_PUBLIC_SECRET_KEY: secretKey = '', UPDATES_CERTIFICATE: certificate } = process.env;

/**
 * What the hash of the native code leaves out and adds. The hash is the runtime version of updates over the
 * air: an update reaches only builds with the same one.
 */
module.exports = {
  // Replaces Expo's own list, which lacks the last two.
  sourceSkips: ['AutolinkingConfigPaths', 'ExpoConfigVersions', 'GitIgnore', 'PackageJsonScriptsAll'],
  // Licences, icons, and schemes that the hash of app.config.ts contains already.
  ignorePaths: ['scripts/{licences,nativeLicences}.ts', 'src/assets/app/*', 'src/platform/mailSchemes.ts'],
  // With another key, an update couldn't read what phones have stored.
  extraSources: [
    {
      type: 'contents',
      id: 'secretKey',
      contents: hash('sha256', secretKey),
      reasons: ['secretKey'],
    },
    // Phones refuse updates that were signed for another certificate. Expo's own hash has only its path.
    {
      type: 'contents',
      id: 'updatesCertificate',
      contents: certificate ? readFileSync(resolve(__dirname, certificate), 'utf8') : '',
      reasons: ['updatesCertificate'],
    },
  ],
};

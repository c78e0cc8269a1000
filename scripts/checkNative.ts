import {
  cpSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { run } from './processes.ts';

/*
 * Generates the native projects in a temporary folder, for the sandbox and with all outside services, and
 * checks that they contain what our plugins add. The plugins look for lines of Expo's own projects, which a
 * new version of a package can change.
 */

const ALWAYS = {
  'android/app/src/main/java/com/zelto/app/MainActivity.kt': [
    'setRecentsScreenshotEnabled(false)',
    'setHideOverlayWindows(true)',
    'FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY',
    'override fun onNewIntent',
    'override fun onNightModeChanged',
  ],
  'android/app/src/main/java/com/zelto/app/MainApplication.kt': ['setOkHttpClientFactory'],
  'android/app/src/main/AndroidManifest.xml': [
    'android.permission.HIDE_OVERLAY_WINDOWS',
    '|navigation|fontScale"',
    'com.onesignal.suppressLaunchURLs',
    'android:pathPrefix="/ref/"',
  ],
  'android/app/src/main/res/values/strings.xml': ['ic_stat_onesignal_default'],
  'android/app/src/main/assets/licences.txt': ['viem ', 'Lato (font)'],
  'ios/Zelto/AppDelegate.swift': ['URLCache.shared = URLCache(memoryCapacity: 0'],
  'ios/Zelto.xcodeproj/project.pbxproj': ['licences.txt in Resources', 'PrivacyInfo.xcprivacy in Resources'],
  'ios/Podfile': ["ENV['ONESIGNAL_DISABLE_LOCATION']"],
};
const FOR_SANDBOX = {
  'android/app/src/main/AndroidManifest.xml': ['android:usesCleartextTraffic="true"'],
};
const WITH_SERVICES = {
  'android/app/build.gradle': [
    "apply plugin: 'com.google.gms.google-services'",
    'sentry.gradle.kts',
    'autoUploadProguardMapping = shouldSentryAutoUpload()',
  ],
  'android/app/src/main/AndroidManifest.xml': ['CODE_SIGNING_CERTIFICATE', 'https://updates.zelto.test'],
  'android/gradle.properties': ['https://recorder.zelto.test'],
  'ios/Zelto/AppDelegate.swift': ['FirebaseApp.configure()'],
  'ios/Zelto/Zelto.entitlements': ['applinks:app.zelto.test', 'aps-environment'],
  'ios/Podfile.properties.json': ['"ios.useFrameworks": "static"'],
  'ios/Zelto.xcodeproj/project.pbxproj': [
    'NSAllowsLocalNetworking false',
    'sentry-xcode.sh',
    'sentry-xcode-debug-files.sh',
  ],
};

const temporaryFolder = mkdtempSync(join(tmpdir(), 'zelto-native-'));
process.on('exit', () => rmSync(temporaryFolder, { recursive: true, force: true }));

const serviceFolder = join(temporaryFolder, 'services');
mkdirSync(serviceFolder);
const serviceFiles = {
  'google-services.json': '{}',
  'GoogleService-Info.plist':
    '<plist><dict><key>REVERSED_CLIENT_ID</key><string>app.zelto</string></dict></plist>',
  'certificate.pem': 'certificate',
};
for (const [name, content] of Object.entries(serviceFiles)) writeFileSync(join(serviceFolder, name), content);

const SERVICES = {
  EXPO_PUBLIC_SANDBOX: '',
  EXPO_PUBLIC_FIREBASE_FILES: serviceFolder,
  EXPO_PUBLIC_CAMPAIGNS_APP_ID: 'campaigns',
  EXPO_PUBLIC_SESSION_RECORDING_KEY: 'recorder',
  EXPO_PUBLIC_UPDATES_URL: 'https://updates.zelto.test',
  EXPO_PUBLIC_APP_DOMAIN: 'app.zelto.test',
  SESSION_RECORDING_REPOSITORY: 'https://recorder.zelto.test',
  UPDATES_CERTIFICATE: join(serviceFolder, 'certificate.pem'),
  SENTRY_ORG: 'zelto',
  SENTRY_PROJECT: 'application',
};

/** Returns what is wrong with the native projects of a build with these settings. */
async function findFaults(name: string, env: Record<string, string>, expected: Record<string, string[]>[]) {
  const project = join(temporaryFolder, name);
  mkdirSync(project);
  for (const entry of readdirSync('.', { withFileTypes: true })) {
    const target = join(project, entry.name);
    if (!entry.isDirectory()) cpSync(entry.name, target);
    else if (!['.expo', 'android', 'ios'].includes(entry.name))
      symlinkSync(resolve(entry.name), target, 'junction');
  }
  const { ok, output } = await run('expo', ['prebuild', '--no-install'], {
    cwd: project,
    env: { EXPO_NO_DOTENV: '1', EXPO_OFFLINE: '1', TMPDIR: temporaryFolder, ...env },
  });
  if (!ok) return [`${name}: ${output}`];
  return expected.flatMap(Object.entries).flatMap(([file, lines]: [string, string[]]) => {
    const content = readFileSync(join(project, file), 'utf8');
    return lines.filter((line) => !content.includes(line)).map((line) => `${name}: ${file} lacks ${line}`);
  });
}

const faults = await Promise.all([
  findFaults('for the sandbox', { EXPO_PUBLIC_SANDBOX: 'http://localhost:4010' }, [ALWAYS, FOR_SANDBOX]),
  findFaults('with all services', SERVICES, [ALWAYS, WITH_SERVICES]),
]);
console.log(faults.flat().join('\n') || 'The native projects contain what our plugins add.');
process.exit(faults.flat().length > 0 ? 1 : 0);

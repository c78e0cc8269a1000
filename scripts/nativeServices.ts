import { delimiter, dirname, relative, resolve } from 'node:path';
import type { ExpoConfig } from 'expo/config';
import {
  AndroidConfig,
  withAndroidManifest,
  withAppDelegate,
  withPodfile,
  withStringsXml,
} from 'expo/config-plugins';
import { withLine } from './insertLineAbove.ts';

/**
 * What third-party services need in the native projects. Parts that need a service's key or files are added
 * only if these are set, so the application can be built without them. The native builds read some of the
 * variables again (react-native.config.js).
 */
const {
  EXPO_PUBLIC_FIREBASE_FILES: firebaseFiles,
  EXPO_PUBLIC_CAMPAIGNS_APP_ID: campaigns,
  EXPO_PUBLIC_UPDATES_URL: updatesUrl,
  SENTRY_ORG: organization,
  SENTRY_PROJECT: project,
  SESSION_RECORDING_REPOSITORY: recorderRepository,
  UPDATES_CERTIFICATE: updatesCertificate,
} = process.env;

const hasPushes = Boolean(firebaseFiles || campaigns);

const NOTIFICATIONS = {
  icon: './src/assets/app/notification-icon.png',
  color: '#7606FF',
  enableRemoteNotifications: hasPushes,
  // Lets messages without a notification wake the application.
  enableBackgroundRemoteNotifications: hasPushes,
};

const FIREBASE: NonNullable<ExpoConfig['plugins']> = [
  ['@react-native-firebase/app', { ios: { disableSPM: true } }],
  '@react-native-firebase/auth',
  '@react-native-firebase/messaging',
];

/**
 * Firebase's Swift code has to be built as frameworks. The bridges to React Native can't be, because they
 * include headers of React Native, which isn't a framework.
 */
const FRAMEWORKS = {
  useFrameworks: 'static',
  forceStaticLinking: ['RNFBAnalytics', 'RNFBApp', 'RNFBAuth', 'RNFBMessaging', 'RNFBRemoteConfig'],
};

/** Attribution and session recording look these up by name, so a release must not rename or drop them. */
const KEPT_PACKAGES = [
  'com.adjust.sdk',
  'com.android.installreferrer',
  'com.google.android.gms.ads.identifier',
  'com.uxcam',
];

const BUILD_PROPERTIES = {
  ios: firebaseFiles ? FRAMEWORKS : {},
  android: {
    extraMavenRepos: recorderRepository ? [recorderRepository] : [],
    extraProguardRules: KEPT_PACKAGES.map((name) => `-keep class ${name}.** { *; }`)
      .concat('-dontwarn com.uxcam.**')
      .join('\n'),
  },
};

/**
 * Uploads what makes the crash reports of phones readable: the source maps of a release, and the original names
 * in its native code, which Android's build shortens.
 */
const CRASH_REPORTS: NonNullable<ExpoConfig['plugins']> =
  organization && project
    ? [
        [
          '@sentry/react-native/expo',
          { organization, project, experimental_android: { enableAndroidGradlePlugin: true } },
        ],
      ]
    : [];

if (updatesUrl && !updatesCertificate) {
  throw new Error('Set UPDATES_CERTIFICATE too, because without it the build takes no updates.');
}

/**
 * Updates of the script over the air. They are accepted only with a signature that matches the certificate.
 */
const updates: ExpoConfig['updates'] =
  updatesUrl && updatesCertificate
    ? {
        url: updatesUrl,
        // The native code downloads updates at each start, so that no fault in the script can prevent them. The
        // script shows the progress and restarts the application.
        checkAutomatically: 'ON_LOAD',
        // Expo resolves this path from the project's folder.
        codeSigningCertificate: relative('', resolve(updatesCertificate)),
        codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
      }
    : { enabled: false };

// To compute the runtime version, Expo starts Node by its name. If that fails, as in builds from Xcode's window,
// the build succeeds with another runtime version, and no update reaches it.
process.env.PATH = [dirname(process.execPath), process.env.PATH].join(delimiter);

/**
 * Adds the line that starts Firebase. Firebase's own plugin fails to add it, because it looks for a line that
 * Expo's projects no longer have. Don't start Firebase anywhere else: a second start crashes the application.
 */
const startFirebase = withLine(
  withAppDelegate,
  'let delegate = ReactNativeDelegate()',
  'FirebaseApp.configure()',
);

/**
 * Keeps the campaign service from opening the links of its messages, because the application opens them
 * itself.
 */
const keepCampaignLinks = (config: ExpoConfig) =>
  withAndroidManifest(config, (android) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(android.modResults);
    AndroidConfig.Manifest.addMetaDataItemToMainApplication(
      application,
      'com.onesignal.suppressLaunchURLs',
      'true',
    );
    return android;
  });

/** Sets the notification icon of the campaign service. It must have this name, else a bell is shown. */
const showOwnIcon = (config: ExpoConfig) =>
  withStringsXml(config, (android) => {
    const icon = { $: { name: 'ic_stat_onesignal_default' }, _: '@drawable/notification_icon' };
    Object.assign(android.modResults.resources, { drawable: [icon] });
    return android;
  });

/**
 * Builds the campaign service for iOS without its code for the customer's location. The application never asks
 * for the location, and Apple rejects builds that could ask for it but don't state a reason.
 */
const withoutLocation = withLine(
  withPodfile,
  'prepare_react_native_project!',
  "ENV['ONESIGNAL_DISABLE_LOCATION'] = 'true'",
);

export function withServices(config: ExpoConfig): ExpoConfig {
  const withPlugins: ExpoConfig = {
    ...config,
    // A hash of everything that changes the native code, also of our own plugins.
    runtimeVersion: { policy: 'fingerprint' },
    updates,
    ios: {
      ...config.ios,
      infoPlist: { ...config.ios?.infoPlist, OneSignal_suppress_launch_urls: true },
      ...(firebaseFiles && { googleServicesFile: `${firebaseFiles}/GoogleService-Info.plist` }),
    },
    android: {
      ...config.android,
      ...(firebaseFiles && { googleServicesFile: `${firebaseFiles}/google-services.json` }),
    },
    plugins: [
      ...(config.plugins ?? []),
      // This plugin and Firebase's both set the colour of notifications. Firebase's must run first, because
      // only that one marks the colour as a replacement for its library's default. The plugin that is named
      // last runs first.
      ['expo-notifications', NOTIFICATIONS],
      ['expo-build-properties', BUILD_PROPERTIES],
      ...(firebaseFiles ? FIREBASE : []),
      ...CRASH_REPORTS,
    ],
  };
  return withoutLocation(
    showOwnIcon(keepCampaignLinks(firebaseFiles ? startFirebase(withPlugins) : withPlugins)),
  );
}

import { relative, resolve } from 'node:path';
import type { ExpoConfig } from 'expo/config';
import {
  AndroidConfig,
  withAndroidManifest,
  withAppDelegate,
  withPodfile,
  withStringsXml,
} from 'expo/config-plugins';
import { withLine } from './addAbove.ts';

/**
 * What the outside services need of the native projects. Each brings it only where its key or its files are, so a
 * build without them needs none. The native builds read the same variables again (react-native.config.js).
 */
const {
  EXPO_PUBLIC_FIREBASE_FILES: firebaseFiles,
  EXPO_PUBLIC_CAMPAIGNS_APP_ID: campaigns,
  EXPO_PUBLIC_UPDATES_URL: updatesUrl,
  SESSION_RECORDING_REPOSITORY: recorderRepository,
  UPDATES_CERTIFICATE: updatesCertificate,
} = process.env;

const hasPushes = Boolean(firebaseFiles || campaigns);

const NOTIFICATIONS = {
  icon: './src/assets/app/notification-icon.png',
  color: '#7606FF',
  enableRemoteNotifications: hasPushes,
  // Messages without a notification wake the application.
  enableBackgroundRemoteNotifications: hasPushes,
};

const FIREBASE: NonNullable<ExpoConfig['plugins']> = [
  ['@react-native-firebase/app', { ios: { disableSPM: true } }],
  '@react-native-firebase/auth',
  '@react-native-firebase/messaging',
];

/** Its Swift code wants frameworks. Its bridges can't be any: they include headers of React Native, which is none. */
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

/** Newer scripts are taken only with a signature that fits the certificate. */
const updates: ExpoConfig['updates'] =
  updatesUrl && updatesCertificate
    ? {
        url: updatesUrl,
        // The application looks by itself. A script that ends at every start can't, so the native side fetches the next one.
        checkAutomatically: 'ON_ERROR_RECOVERY',
        // Expo joins it to the project's folder.
        codeSigningCertificate: relative('', resolve(updatesCertificate)),
        codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
      }
    : { enabled: false };

/**
 * The service's own plugin looks for a line that Expo's projects no longer have. Started twice, the service ends the
 * application.
 */
const startFirebase = withLine(
  withAppDelegate,
  'let delegate = ReactNativeDelegate()',
  'FirebaseApp.configure()',
);

/** The application opens the links of campaigns; without this the service does so too. */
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

/** The service for campaigns looks for its icon by this name, and shows a bell without it. */
const showOwnIcon = (config: ExpoConfig) =>
  withStringsXml(config, (android) => {
    const icon = { $: { name: 'ic_stat_onesignal_default' }, _: '@drawable/notification_icon' };
    Object.assign(android.modResults.resources, { drawable: [icon] });
    return android;
  });

/** The service for campaigns can ask where the customer is. Apple refuses that without a reason, and nobody asks. */
const withoutLocation = withLine(
  withPodfile,
  'prepare_react_native_project!',
  "ENV['ONESIGNAL_DISABLE_LOCATION'] = 'true'",
);

export function withServices(config: ExpoConfig): ExpoConfig {
  const withPlugins: ExpoConfig = {
    ...config,
    runtimeVersion: { policy: 'appVersion' },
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
      // Both set the colour of notifications, and the one named last goes first: only Firebase marks it as its own.
      ['expo-notifications', NOTIFICATIONS],
      ['expo-build-properties', BUILD_PROPERTIES],
      ...(firebaseFiles ? FIREBASE : []),
    ],
  };
  return withoutLocation(
    showOwnIcon(keepCampaignLinks(firebaseFiles ? startFirebase(withPlugins) : withPlugins)),
  );
}

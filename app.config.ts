import type { ExpoConfig } from 'expo/config';
import { AndroidConfig, withAndroidManifest } from 'expo/config-plugins';

const PHONE_PERMISSIONS = {
  faceId: 'Zelto unlocks with your face instead of your PIN.',
  tracking: 'This tells us which of our advertisements led you to Zelto.',
};

const FACES = ['Light', 'Regular', 'Medium', 'Bold', 'Black'];

const NOTIFICATION_ICON = './src/assets/app/ic_stat_onesignal_default.png';

/** The outside services that need native settings. Each brings them only where its key or its files are. */
const firebaseFiles = process.env.EXPO_PUBLIC_FIREBASE_FILES;
const hasCampaigns = Boolean(process.env.EXPO_PUBLIC_CAMPAIGNS_APP_ID);
const updatesUrl = process.env.EXPO_PUBLIC_UPDATES_URL;
/** Verifies newer scripts: without it none is taken. */
const updatesCertificate = process.env.UPDATES_CERTIFICATE;

const firebasePlugins: ExpoConfig['plugins'] = firebaseFiles
  ? [
      ['@react-native-firebase/app', { ios: { disableSPM: true } }],
      '@react-native-firebase/auth',
      '@react-native-firebase/messaging',
      ['expo-build-properties', { ios: { useFrameworks: 'static' } }],
    ]
  : [];
const campaignPlugins: ExpoConfig['plugins'] = hasCampaigns
  ? [
      [
        'onesignal-expo-plugin',
        { mode: 'production', smallIcons: [NOTIFICATION_ICON], smallIconAccentColor: '#7606FF' },
      ],
    ]
  : [];

const config: ExpoConfig = {
  name: 'Zelto',
  slug: 'zelto',
  scheme: 'zelto',
  version: '1.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  icon: './src/assets/app/icon.png',
  runtimeVersion: { policy: 'appVersion' },
  updates:
    updatesUrl && updatesCertificate
      ? {
          url: updatesUrl,
          checkAutomatically: 'NEVER',
          codeSigningCertificate: updatesCertificate,
          codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
        }
      : { enabled: false },
  ios: {
    bundleIdentifier: 'com.zelto.app',
    supportsTablet: false,
    googleServicesFile: firebaseFiles && `${firebaseFiles}/GoogleService-Info.plist`,
    // The links of campaigns are opened by the application.
    infoPlist: { OneSignal_suppress_launch_urls: true },
  },
  android: {
    package: 'com.zelto.app',
    googleServicesFile: firebaseFiles && `${firebaseFiles}/google-services.json`,
    // Another device must not restore what this one's keychain has locked.
    allowBackup: false,
    adaptiveIcon: { foregroundImage: './src/assets/app/adaptive-icon.png', backgroundColor: '#690ED8' },
  },
  web: { bundler: 'metro', output: 'single', favicon: './src/assets/app/favicon.png' },
  plugins: [
    ...campaignPlugins,
    ...firebasePlugins,
    [
      'expo-notifications',
      {
        icon: NOTIFICATION_ICON,
        color: '#7606FF',
        mode: 'production',
        enableRemoteNotifications: Boolean(firebaseFiles || hasCampaigns),
      },
    ],
    ['expo-tracking-transparency', { userTrackingPermission: PHONE_PERMISSIONS.tracking }],
    ['expo-font', { fonts: FACES.map((face) => `./packages/norvela/src/assets/fonts/Lato-${face}.ttf`) }],
    'expo-localization',
    [
      'expo-splash-screen',
      { image: './src/assets/app/splash.png', backgroundColor: '#690ED8', imageWidth: 200 },
    ],
    ['expo-secure-store', { configureAndroidBackup: false, faceIDPermission: PHONE_PERMISSIONS.faceId }],
    ['expo-local-authentication', { faceIDPermission: PHONE_PERMISSIONS.faceId }],
  ],
  experiments: { reactCompiler: true, chunking: { mode: 'granular' } },
};

export default withAndroidManifest(config, (android) => {
  const application = AndroidConfig.Manifest.getMainApplicationOrThrow(android.modResults);
  AndroidConfig.Manifest.addMetaDataItemToMainApplication(
    application,
    'com.onesignal.suppressLaunchURLs',
    'true',
  );
  return android;
});

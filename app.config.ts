import type { ExpoConfig } from 'expo/config';
import { withServices } from './scripts/nativeServices.ts';

const PHONE_PERMISSIONS = {
  faceId: 'Zelto unlocks with your face instead of your PIN.',
  tracking: 'This tells us which of our advertisements led you to Zelto.',
};

const FACES = ['Light', 'Regular', 'Medium', 'Bold', 'Black'];

const config: ExpoConfig = {
  name: 'Zelto',
  slug: 'zelto',
  scheme: 'zelto',
  version: '1.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  icon: './src/assets/app/icon.png',
  ios: { bundleIdentifier: 'com.zelto.app', supportsTablet: false },
  android: {
    package: 'com.zelto.app',
    // Another device must not restore what this one's keychain has locked.
    allowBackup: false,
    adaptiveIcon: { foregroundImage: './src/assets/app/adaptive-icon.png', backgroundColor: '#690ED8' },
  },
  web: { bundler: 'metro', output: 'single', favicon: './src/assets/app/favicon.png' },
  plugins: [
    ['expo-font', { fonts: FACES.map((face) => `./packages/norvela/src/assets/fonts/Lato-${face}.ttf`) }],
    'expo-localization',
    [
      'expo-splash-screen',
      { image: './src/assets/app/splash.png', backgroundColor: '#690ED8', imageWidth: 200 },
    ],
    ['expo-secure-store', { configureAndroidBackup: false, faceIDPermission: PHONE_PERMISSIONS.faceId }],
    ['expo-local-authentication', { faceIDPermission: PHONE_PERMISSIONS.faceId }],
    ['expo-tracking-transparency', { userTrackingPermission: PHONE_PERMISSIONS.tracking }],
  ],
  experiments: { reactCompiler: true, chunking: { mode: 'granular' } },
};

export default withServices(config);

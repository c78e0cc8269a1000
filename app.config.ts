import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { ExpoConfig } from 'expo/config';
import { withLicences } from './scripts/nativeLicences.ts';
import { withLinks } from './scripts/nativeLinks.ts';
import { withEncryption, withNetworkClient, withoutCache } from './scripts/nativeNetwork.ts';
import { withoutPreview } from './scripts/nativePreview.ts';
import { withPrivacy } from './scripts/nativePrivacy.ts';
import { withServices } from './scripts/nativeServices.ts';
import { withoutOverlays, withSameWindow, withThemedBar } from './scripts/nativeWindow.ts';
import { MAIL_SCHEMES } from './src/platform/mailSchemes.ts';

const hasOtherBackEnds = Object.keys(process.env).some(
  (name) => /^EXPO_PUBLIC_\w+_HOST$/.test(name) && process.env[name],
);
/** Whether this may be a build for customers. Those for the sandbox and for the browser tests set a variable. */
const isRelease =
  process.env.NODE_ENV === 'production' &&
  !process.env.EXPO_PUBLIC_SANDBOX &&
  !process.env.EXPO_PUBLIC_GALLERY;
const needed = process.env.EXPO_PUBLIC_SANDBOX
  ? ['EXPO_PUBLIC_SECRET_KEY', 'EXPO_PUBLIC_EMAIL_CODE_KEY']
  : readFileSync(join(__dirname, '.env.example'), 'utf8').match(/^\w+(?==)/gm);
const missing = needed?.filter((name) => !process.env[name]) ?? [];
if ((hasOtherBackEnds || isRelease) && missing.length > 0) {
  const names = missing.slice(0, 10).join(', ') + (missing.length > 10 ? ' …' : '');
  throw new Error(
    process.env.EXPO_PUBLIC_SANDBOX
      ? `To use the sandbox together with other back ends, set keys of your own, as .env.example describes them: ${names}`
      : `To build for the sandbox, set EXPO_PUBLIC_SANDBOX=http://localhost:4010. To build for customers, prepare a release as scripts/README.md describes: .env.local lacks ${names}`,
  );
}

const PERMISSIONS = {
  faceId: 'Zelto unlocks with your face instead of your PIN.',
  tracking: 'This tells us which of our advertisements led you to Zelto.',
  camera: 'Take a photo of your document, scan a code or record a video to confirm who you are.',
  microphone: 'The video that confirms who you are has sound.',
  photos: 'Choose a photo that you have already taken.',
  savedPhotos: 'Save a picture from Zelto among your photos.',
};

/**
 * Returns the texts with which iOS explains, in the customer's language, why the application needs a
 * permission.
 */
const translated = (
  faceId: string,
  tracking: string,
  camera: string,
  microphone: string,
  photos: string,
  savedPhotos: string,
) => ({
  ios: {
    NSFaceIDUsageDescription: faceId,
    NSUserTrackingUsageDescription: tracking,
    NSCameraUsageDescription: camera,
    NSMicrophoneUsageDescription: microphone,
    NSPhotoLibraryUsageDescription: photos,
    NSPhotoLibraryAddUsageDescription: savedPhotos,
  },
});

const VERSION = '1.0.0';
/** Tells apart the builds of a version. 1 to 99. */
const BUILD = 1;
const FACES = ['Light', 'Regular', 'Medium', 'Bold', 'Black'];

const config: ExpoConfig = {
  name: 'Zelto',
  slug: 'zelto',
  scheme: 'zelto',
  version: VERSION,
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  icon: './src/assets/app/icon.png',
  ios: {
    bundleIdentifier: 'com.zelto.app',
    buildNumber: String(BUILD),
    supportsTablet: false,
    infoPlist: {
      CFBundleAllowMixedLocalizations: true,
      // iOS tells only for the URL schemes in this list whether an application that can open them is
      // installed.
      LSApplicationQueriesSchemes: Object.values(MAIL_SCHEMES),
      // Customers can save a picture from the share sheet of iOS. Without this text, iOS would close the
      // application at that moment.
      NSPhotoLibraryAddUsageDescription: PERMISSIONS.savedPhotos,
    },
  },
  android: {
    package: 'com.zelto.app',
    // Google Play only accepts a higher number than the last upload's. Build 4 of 1.2.3 becomes 1020304.
    versionCode: `${VERSION}.${BUILD}`.split('.').reduce((code, part) => code * 100 + Number(part), 0),
    // A backup must not be restored on another device: the data is encrypted with a key that stays in this
    // device's keychain. Since Android 12 this setting covers backups only; a move to a new phone follows the
    // rules of expo-secure-store.
    allowBackup: false,
    // Only the development build needs this permission, to draw over other applications. Its own manifest
    // requests it.
    blockedPermissions: ['android.permission.SYSTEM_ALERT_WINDOW'],
    adaptiveIcon: {
      foregroundImage: './src/assets/app/adaptive-icon.png',
      // Android colours the shape of this picture for customers who have themed icons.
      monochromeImage: './src/assets/app/adaptive-icon.png',
      backgroundColor: '#690ED8',
    },
  },
  web: { bundler: 'metro', output: 'single', favicon: './src/assets/app/favicon.png' },
  plugins: [
    ['expo-font', { fonts: FACES.map((face) => `./packages/norvela/src/assets/fonts/Lato-${face}.ttf`) }],
    // The layout stays left to right in every language, because a mirrored keypad would type other digits.
    ['expo-localization', { supportsRTL: false }],
    [
      'expo-splash-screen',
      { image: './src/assets/app/splash.png', backgroundColor: '#690ED8', imageWidth: 200 },
    ],
    ['expo-secure-store', { faceIDPermission: PERMISSIONS.faceId }],
    ['expo-local-authentication', { faceIDPermission: PERMISSIONS.faceId }],
    ['expo-camera', { cameraPermission: PERMISSIONS.camera, microphonePermission: PERMISSIONS.microphone }],
    ['expo-image-picker', { photosPermission: PERMISSIONS.photos }],
    ['expo-tracking-transparency', { userTrackingPermission: PERMISSIONS.tracking }],
  ],
  locales: {
    es: translated(
      'Zelto se abre con tu cara en lugar de tu PIN.',
      'Así sabemos qué anuncio nuestro te trajo a Zelto.',
      'Para fotografiar tu documento, escanear un código o grabar el video que confirma tu identidad.',
      'El video que confirma tu identidad se graba con sonido.',
      'Para elegir una foto de tu galería.',
      'Para guardar entre tus fotos una imagen de Zelto.',
    ),
    pt: translated(
      'A Zelto abre com o seu rosto em vez do PIN.',
      'Assim sabemos qual anúncio nosso trouxe você à Zelto.',
      'Para fotografar seu documento, ler um código ou gravar o vídeo que confirma sua identidade.',
      'O vídeo que confirma sua identidade é gravado com som.',
      'Para escolher uma foto que você já tem.',
      'Para salvar uma imagem da Zelto entre as suas fotos.',
    ),
  },
  experiments: { reactCompiler: true, chunking: { mode: 'granular' } },
};

export default [
  withLinks,
  withoutPreview,
  withoutOverlays,
  withSameWindow,
  withThemedBar,
  withEncryption,
  withNetworkClient,
  withoutCache,
  withPrivacy,
  withServices,
  withLicences,
].reduce((changed, plugin) => plugin(changed), config);

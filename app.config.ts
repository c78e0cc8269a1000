import type { ExpoConfig } from 'expo/config';
import { withLinks } from './scripts/nativeLinks.ts';
import { withServices } from './scripts/nativeServices.ts';

const PERMISSIONS = {
  faceId: 'Zelto unlocks with your face instead of your PIN.',
  tracking: 'This tells us which of our advertisements led you to Zelto.',
  camera: 'Take a photo of your document, scan a code or record a video to confirm who you are.',
  microphone: 'The video that confirms who you are has sound.',
  photos: 'Choose a photo that you have already taken.',
};

/** What iOS says in the customer's language when it asks. */
const translated = (
  faceId: string,
  tracking: string,
  camera: string,
  microphone: string,
  photos: string,
) => ({
  ios: {
    NSFaceIDUsageDescription: faceId,
    NSUserTrackingUsageDescription: tracking,
    NSCameraUsageDescription: camera,
    NSMicrophoneUsageDescription: microphone,
    NSPhotoLibraryUsageDescription: photos,
  },
});

const FACES = ['Light', 'Regular', 'Medium', 'Bold', 'Black'];

const config: ExpoConfig = {
  name: 'Zelto',
  slug: 'zelto',
  scheme: 'zelto',
  version: '1.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  icon: './src/assets/app/icon.png',
  ios: {
    bundleIdentifier: 'com.zelto.app',
    supportsTablet: false,
    infoPlist: { CFBundleAllowMixedLocalizations: true },
  },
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
    ['expo-secure-store', { configureAndroidBackup: false, faceIDPermission: PERMISSIONS.faceId }],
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
      'Para elegir una foto que ya tienes.',
    ),
    pt: translated(
      'O Zelto abre com o seu rosto em vez do PIN.',
      'Assim sabemos qual anúncio nosso trouxe você ao Zelto.',
      'Para fotografar seu documento, ler um código ou gravar o vídeo que confirma sua identidade.',
      'O vídeo que confirma sua identidade é gravado com som.',
      'Para escolher uma foto que você já tem.',
    ),
  },
  experiments: { reactCompiler: true, chunking: { mode: 'granular' } },
};

export default withServices(withLinks(config));

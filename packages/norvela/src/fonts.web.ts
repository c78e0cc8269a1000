import { FontDisplay, type FontSource } from 'expo-font';

/** Texts show in the browser's own face until theirs has arrived. */
const swapping = (uri: number): FontSource => ({ uri, display: FontDisplay.SWAP });

export const fonts: Record<string, FontSource> = {
  'Lato-Light': swapping(require('./assets/fonts/Lato-Light.woff2')),
  'Lato-Regular': swapping(require('./assets/fonts/Lato-Regular.woff2')),
  'Lato-Medium': swapping(require('./assets/fonts/Lato-Medium.woff2')),
  'Lato-Bold': swapping(require('./assets/fonts/Lato-Bold.woff2')),
  'Lato-Black': swapping(require('./assets/fonts/Lato-Black.woff2')),
};

import type { FontSource } from 'expo-font';

/** The faces for `Font.loadAsync`, under the names that styles use. */
export const fonts: Record<string, FontSource> = {
  'Lato-Light': require('./assets/fonts/Lato-Light.ttf'),
  'Lato-Regular': require('./assets/fonts/Lato-Regular.ttf'),
  'Lato-Medium': require('./assets/fonts/Lato-Medium.ttf'),
  'Lato-Bold': require('./assets/fonts/Lato-Bold.ttf'),
  'Lato-Black': require('./assets/fonts/Lato-Black.ttf'),
};

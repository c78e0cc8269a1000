/** The faces for `Font.loadAsync` of expo-font, under the names that styles use. */
export const fonts = {
  'Lato-Light': require('./assets/fonts/Lato-Light.woff2'),
  'Lato-Regular': require('./assets/fonts/Lato-Regular.woff2'),
  'Lato-Medium': require('./assets/fonts/Lato-Medium.woff2'),
  'Lato-Bold': require('./assets/fonts/Lato-Bold.woff2'),
  'Lato-Black': require('./assets/fonts/Lato-Black.woff2'),
};

/**
 * Registry of the application's named pictures: vector drawings (components), bitmaps (image sources) and
 * animations (JSON documents).
 *
 * A screen imports its pictures from the file that defines them, for example `errorInternet` from
 * `@/assets/bitmaps/shell`, because this registry adds all pictures to the bundle. The registry is for
 * code that learns a picture's name only at run time; an unknown name gives `undefined`.
 *
 * Bitmaps have about three pixels per point, so every use has to set a size.
 */
export * from './animations';
export * from './bitmaps/activity';
export * from './bitmaps/alerts';
export * from './bitmaps/brand';
export * from './bitmaps/card';
export * from './bitmaps/icons';
export * from './bitmaps/limits';
export * from './bitmaps/markets';
export * from './bitmaps/onboarding';
export * from './bitmaps/options';
export * from './bitmaps/paymentMethods';
export * from './bitmaps/rewards';
export * from './bitmaps/savings';
export * from './bitmaps/security';
export * from './bitmaps/shell';
export * from './bitmaps/tabs';
export * from './bitmaps/transfers';
export * from './bitmaps/unlock';
export * from './bitmaps/validation';
export * from './drawings/camera';
export * from './drawings/card';
export * from './drawings/coinLogos';
export * from './drawings/controls';
export * from './drawings/emptyStates';
export * from './drawings/genericCoins';
export * from './drawings/missions';
export * from './drawings/movements';
export * from './drawings/operations';
export * from './drawings/social';
export * from './drawings/statuses';
export * from './drawings/statusIcons';
export * from './drawings/tabBar';
export * from './drawings/trading';
export * from './drawings/validation';
export * from './drawings/wallet';

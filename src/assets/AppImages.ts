/**
 * The registry of the application's named pictures: vector drawings (components), bitmaps (image sources)
 * and animations (documents).
 *
 * A screen takes what it shows from the file that defines it, for example `errorInternet` from
 * `@/assets/bitmaps/shell`: this registry brings all 417 pictures into the bundle of whoever imports it. It is
 * for code that learns a picture's name only while it runs; a name that it lacks gives `undefined`.
 *
 * Bitmaps hold about three pixels for each point, so every place gives its picture a size.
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

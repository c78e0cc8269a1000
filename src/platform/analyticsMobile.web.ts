import type { MobileAnalytics } from './analyticsMobile.types';

/** Does nothing: this service counts installations from the app stores, and the browser has none. */
export const mobileAnalytics: MobileAnalytics = {
  logEvent: async () => undefined,
  logPurchase: async () => undefined,
};

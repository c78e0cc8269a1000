import type { MobileAnalytics } from './analyticsMobile.types';

/** Counts installations of the stores, and a browser is none. */
export const mobileAnalytics: MobileAnalytics = {
  logEvent: async () => undefined,
  logPurchase: async () => undefined,
};

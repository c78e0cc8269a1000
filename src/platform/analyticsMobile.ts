import { settings } from '@/settings';
import type { MobileAnalytics } from './analyticsMobile.types';
import { createServiceLoader } from './outsideService';

const loadSdk = createServiceLoader('Mobile analytics', settings.services.firebaseFiles, async () => {
  const { getAnalytics, logEvent, logPurchase } = await import('@react-native-firebase/analytics');
  return { analytics: getAnalytics(), logEvent, logPurchase };
});

export const mobileAnalytics: MobileAnalytics = {
  logEvent: async (name, params) => {
    const sdk = await loadSdk();
    await sdk?.logEvent(sdk.analytics, name, params);
  },
  logPurchase: async (purchase) => {
    const sdk = await loadSdk();
    await sdk?.logPurchase(sdk.analytics, purchase);
  },
};

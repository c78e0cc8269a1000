import { Platform } from 'react-native';
import { settings } from '@/settings';
import { outsideService } from './outsideService';
import { plainStorage } from './plainStorage';
import { push } from './push';

/**
 * The longest wait for the advertising identifier, in milliseconds. Some phones ask a slow service for it,
 * and a login waits for the result.
 */
const PATIENCE = 1_000;

/** The storage key of a refusal. "persist" in its name keeps it after a logout. */
const REFUSED = 'persist:advertising-refused';

const token =
  Platform.OS === 'android'
    ? settings.services.attributionTokenAndroid
    : settings.services.attributionTokenIos;

const open = outsideService('Install attribution', token, () => import('react-native-adjust'));

/** Reports the installation, and lets the service open the link that has led to it. */
export async function adjustSetup(): Promise<void> {
  const sdk = await open();
  if (!sdk) return;
  const config = new sdk.AdjustConfig(token, sdk.AdjustConfig.EnvironmentProduction);
  config.enableLinkMe();
  if (await plainStorage.getItem(REFUSED)) config.disableGoogleAdIdReading();
  sdk.Adjust.initSdk(config);
  const pushToken = await push.getToken();
  if (pushToken) sdk.Adjust.setPushToken(pushToken);
}

/**
 * Asks the service for an identifier. Returns null for one that only the other operating system has, because
 * the service would never respond.
 */
async function ask(what: 'getAdid' | 'getGoogleAdId' | 'getIdfa', system: string = Platform.OS) {
  const sdk = system === Platform.OS ? await open() : undefined;
  return sdk ? new Promise<string | null>((resolve) => sdk.Adjust[what](resolve)) : null;
}

/** The service's own identifier of this device. */
export const getAdId = () => ask('getAdid');
export const getGoogleAdId = () => ask('getGoogleAdId', 'android');
export const getIosIdfa = () => ask('getIdfa', 'ios');

/** Stores the answer to the application's own consent dialog. On iPhones the system asks instead. */
export const allowAdvertisingId = (isAllowed: boolean): Promise<void> =>
  isAllowed ? plainStorage.removeItem(REFUSED) : plainStorage.setItem(REFUSED, 'true');

/**
 * Returns the device's advertising identifier; null if its owner doesn't let applications read it, or if that
 * takes too long.
 */
export async function getAdvertisingId(): Promise<string | null> {
  const asked = plainStorage.getItem(REFUSED).then(async (isRefused) => {
    const tracking = isRefused ? undefined : await import('expo-tracking-transparency');
    return tracking?.getAdvertisingIdAsync() ?? null;
  });
  const nothing = new Promise<null>((resolve) => setTimeout(resolve, PATIENCE, null));
  return Promise.race([asked.catch(() => null), nothing]);
}

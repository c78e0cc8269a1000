import { Platform } from 'react-native';
import { settings } from '@/settings';
import { outsideService } from './outsideService';
import { plainStorage } from './plainStorage';
import { push } from './push';

/**
 * The longest wait for the advertising identifier, in milliseconds. Some phones ask a slow service for it,
 * and a login waits for the result.
 */
const TIMEOUT_MS = 1_000;

/**
 * Storage key of the user's refusal to share the advertising identifier. A logout keeps keys with "persist".
 */
const REFUSED = 'persist:advertising-refused';

const token =
  Platform.OS === 'android'
    ? settings.services.attributionTokenAndroid
    : settings.services.attributionTokenIos;

const loadSdk = outsideService('Install attribution', token, () => import('react-native-adjust'));

/** Reports the installation, and lets the service open the link that has led to it. */
export async function adjustSetup(): Promise<void> {
  const sdk = await loadSdk();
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
async function readIdentifier(method: 'getAdid' | 'getGoogleAdId' | 'getIdfa', system: string = Platform.OS) {
  const sdk = system === Platform.OS ? await loadSdk() : undefined;
  return sdk ? new Promise<string | null>((resolve) => sdk.Adjust[method](resolve)) : null;
}

/** The service's own identifier of this device. */
export const getAdId = () => readIdentifier('getAdid');
export const getGoogleAdId = () => readIdentifier('getGoogleAdId', 'android');
export const getIosIdfa = () => readIdentifier('getIdfa', 'ios');

/** Stores the answer to the application's own consent dialog. On iPhones the system asks instead. */
export const allowAdvertisingId = (isAllowed: boolean): Promise<void> =>
  isAllowed ? plainStorage.removeItem(REFUSED) : plainStorage.setItem(REFUSED, 'true');

/**
 * Returns the device's advertising identifier; null if its owner doesn't let applications read it, or if that
 * takes too long.
 */
export async function getAdvertisingId(): Promise<string | null> {
  const advertisingId = plainStorage.getItem(REFUSED).then(async (isRefused) => {
    const tracking = isRefused ? undefined : await import('expo-tracking-transparency');
    return tracking?.getAdvertisingIdAsync() ?? null;
  });
  const timeout = new Promise<null>((resolve) => setTimeout(resolve, TIMEOUT_MS, null));
  return Promise.race([advertisingId.catch(() => null), timeout]);
}

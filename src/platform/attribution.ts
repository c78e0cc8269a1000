import { Platform } from 'react-native';
import { settings } from '@/settings';
import { createServiceLoader } from './outsideService';
import { plainStorage } from './plainStorage';
import { push } from './push';

/** For the advertising identifier: some phones ask a slow service for it, while a login waits for it. */
const TIMEOUT_MS = 1_000;

/** Whether the user shares the advertising identifier. A logout keeps keys with "persist". */
const ANSWER_KEY = 'persist:advertising-allowed';
/** `storedKeys.CONSENT_KEY`. Until `ANSWER_KEY` existed, this consent allowed the identifier too. */
const EARLIER_ANSWER_KEY = '@isUserDataPermissions';

const token =
  Platform.OS === 'android'
    ? settings.services.attributionTokenAndroid
    : settings.services.attributionTokenIos;

const loadSdk = createServiceLoader('Install attribution', token, () => import('react-native-adjust'));

/** Stores the answer to the application's own consent dialog. On iPhones the system asks instead. */
export const setAdvertisingIdAllowed = (isAllowed: boolean): Promise<void> =>
  plainStorage.setItem(ANSWER_KEY, String(isAllowed));

async function isAdvertisingIdAllowed(): Promise<boolean> {
  if (Platform.OS !== 'android') return true;
  const answer = await plainStorage.getItem(ANSWER_KEY);
  if (answer !== null) return answer === 'true';
  const isAllowed = (await plainStorage.getItem(EARLIER_ANSWER_KEY)) === 'true';
  // Stored, because a later consent may be that of the identity check, which leaves the identifier out.
  await setAdvertisingIdAllowed(isAllowed);
  return isAllowed;
}

/** Reports the installation, and lets the service open the link that has led to it. */
export async function adjustSetup(): Promise<void> {
  const sdk = await loadSdk();
  if (!sdk) return;
  const config = new sdk.AdjustConfig(token, sdk.AdjustConfig.EnvironmentProduction);
  config.enableLinkMe();
  if (!(await isAdvertisingIdAllowed())) config.disableGoogleAdIdReading();
  sdk.Adjust.initSdk(config);
  const pushToken = await push.getToken();
  if (pushToken) sdk.Adjust.setPushToken(pushToken);
}

/**
 * Asks the service for an identifier. Returns null for one that only the other operating system has, because
 * the service would never respond.
 */
async function readIdentifier(method: 'getAdid' | 'getGoogleAdId' | 'getIdfa', system: string = Platform.OS) {
  if (system !== Platform.OS) return null;
  const sdk = await loadSdk();
  if (!sdk) return null;
  return new Promise<string | null>((resolve) => sdk.Adjust[method](resolve));
}

/** The service's own identifier of this device. */
export const getAdId = () => readIdentifier('getAdid');
export const getGoogleAdId = () => readIdentifier('getGoogleAdId', 'android');
export const getIosIdfa = () => readIdentifier('getIdfa', 'ios');

async function readAdvertisingId(): Promise<string | null> {
  if (!(await isAdvertisingIdAllowed())) return null;
  const { getAdvertisingIdAsync } = await import('expo-tracking-transparency');
  return getAdvertisingIdAsync();
}

/**
 * Returns the device's advertising identifier; null if its owner doesn't let applications read it, or if that
 * takes too long.
 */
export async function getAdvertisingId(): Promise<string | null> {
  const advertisingId = readAdvertisingId().catch(() => null);
  const timeout = new Promise<null>((resolve) => setTimeout(resolve, TIMEOUT_MS, null));
  return Promise.race([advertisingId, timeout]);
}

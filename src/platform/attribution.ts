import { Platform } from 'react-native';
import { settings } from '@/settings';
import { outsideService } from './outsideService';
import { push } from './push';

/** Some phones ask a slow service for the identifier, and a login waits for this. */
const PATIENCE = 1_000;

const token =
  Platform.OS === 'android'
    ? settings.services.attributionTokenAndroid
    : settings.services.attributionTokenIos;

const open = outsideService('Install attribution', token, () => import('react-native-adjust'));

/** Reports the installation, and lets the service open the link that led to it. */
export async function adjustSetup(): Promise<void> {
  const sdk = await open();
  if (!sdk) return;
  const config = new sdk.AdjustConfig(token, sdk.AdjustConfig.EnvironmentProduction);
  config.enableLinkMe();
  sdk.Adjust.initSdk(config);
  const pushToken = await push.getToken();
  if (pushToken) sdk.Adjust.setPushToken(pushToken);
}

/** The service never answers what only phones of the other system have. */
async function ask(what: 'getAdid' | 'getGoogleAdId' | 'getIdfa', system: string = Platform.OS) {
  const sdk = system === Platform.OS ? await open() : undefined;
  return sdk ? new Promise<string | null>((resolve) => sdk.Adjust[what](resolve)) : null;
}

/** The service's own identifier of this device. */
export const getAdId = () => ask('getAdid');
export const getGoogleAdId = () => ask('getGoogleAdId', 'android');
export const getIosIdfa = () => ask('getIdfa', 'ios');

/** The device's advertising identifier, as far as its owner lets applications read it. */
export async function getAdvertisingId(): Promise<string | null> {
  const asked = import('expo-tracking-transparency').then((tracking) => tracking.getAdvertisingIdAsync());
  const nothing = new Promise<null>((resolve) => setTimeout(resolve, PATIENCE, null));
  return Promise.race([asked.catch(() => null), nothing]);
}

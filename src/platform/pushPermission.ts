import { Platform } from 'react-native';
import { checkPermission } from './permission';

const ANDROID_13_API_LEVEL = 33;

let permissionPromise: Promise<boolean> | undefined;

async function requestPermission(): Promise<boolean> {
  const notifications = await import('expo-notifications');
  return checkPermission({
    get: notifications.getPermissionsAsync,
    request: notifications.requestPermissionsAsync,
    isEnough: ({ ios }) => ios?.status === notifications.IosAuthorizationStatus.PROVISIONAL,
  });
}

/** Whether notifications may be shown. If not yet, the user is asked; parallel calls share one prompt. */
export function requestNotificationPermission(): Promise<boolean> {
  permissionPromise ??= requestPermission().finally(() => {
    permissionPromise = undefined;
  });
  return permissionPromise;
}

/** Asks for notifications on Android 13 and later. Returns undefined on older versions and on iOS. */
export async function checkPermissionAndroid13(): Promise<boolean | undefined> {
  if (Platform.OS !== 'android' || Platform.Version < ANDROID_13_API_LEVEL) return undefined;
  return requestNotificationPermission().catch(() => false);
}

import { Platform } from 'react-native';
import { checkPermission } from './permission';

const ANDROID_13_API_LEVEL = 33;

let asking: Promise<boolean> | undefined;

async function ask(): Promise<boolean> {
  const notifications = await import('expo-notifications');
  return checkPermission({
    get: notifications.getPermissionsAsync,
    request: notifications.requestPermissionsAsync,
    isEnough: ({ ios }) => ios?.status === notifications.IosAuthorizationStatus.PROVISIONAL,
  });
}

/** Asks whether notifications may show, unless the user has said so already. One question at a time. */
export function askForNotifications(): Promise<boolean> {
  asking ??= ask().finally(() => {
    asking = undefined;
  });
  return asking;
}

/** The same where Android asks at all; nothing on iOS and on older versions. */
export async function checkPermissionAndroid13(): Promise<boolean | undefined> {
  if (Platform.OS !== 'android' || Platform.Version < ANDROID_13_API_LEVEL) return undefined;
  return askForNotifications().catch(() => false);
}

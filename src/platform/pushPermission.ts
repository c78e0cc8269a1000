import { Platform } from 'react-native';

const ANDROID_13_API_LEVEL = 33;

let asking: Promise<boolean> | undefined;

async function ask(): Promise<boolean> {
  const notifications = await import('expo-notifications');
  const current = await notifications.getPermissionsAsync();
  if (current.granted) return true;
  const answer = await notifications.requestPermissionsAsync();
  return answer.granted || answer.ios?.status === notifications.IosAuthorizationStatus.PROVISIONAL;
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

import { Platform } from 'react-native';
import { getLanguage } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { store } from '@/store/store';

function getDefaultUserPart(): string {
  const { user, login } = store.getState();
  const username = user.data?.email ?? login.stored?.username;
  return username ? `user:${username}` : '';
}

/**
 * Returns the `User-Agent` header. `userPart` is its whole last part, such as "user:ana@example.com"; by
 * default it names the signed-in user.
 */
export async function buildUserAgent(userPart?: string): Promise<string> {
  const [language, deviceId] = await Promise.all([getLanguage(), device.getDeviceId()]);
  const details = [
    device.getDeviceType(),
    `${device.getDeviceSystemName()} ${device.getDeviceSystemVersion()}`,
    device.getDeviceBrand(),
    Platform.OS === 'ios' ? 'iPhone' : device.getDeviceModel(),
    language,
  ];
  const application = `Zelto/${device.getDeviceVersion()}`;
  const userAgent = `${application} (${details.join('; ')}) ID/${deviceId} ${userPart ?? getDefaultUserPart()}`;
  // Android refuses to send a header with characters outside printable ASCII. The user name may come straight
  // from the login form, so it can contain any character.
  return userAgent.replace(/[^\x20-\x7e]/g, '?');
}

/** Returns the headers that identify the application and the device in every request. */
export async function getIdentityHeaders(userPart?: string): Promise<Record<string, string>> {
  return {
    ...(device.canSetUserAgent ? { 'User-Agent': await buildUserAgent(userPart) } : {}),
    'X-Mobile-Device-Id': await device.getDeviceId(),
  };
}

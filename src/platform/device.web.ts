import Constants from 'expo-constants';
import type { DeviceInformation } from './device.types';
import { getInstallationId } from './installationId';

/**
 * Names of browsers and systems, by the text that identifies them in the user agent. The first match is used,
 * because several user agents also contain texts of later entries.
 */
const BROWSERS = {
  'Edg/': 'Edge',
  'OPR/': 'Opera',
  'Firefox/': 'Firefox',
  'Chrome/': 'Chrome',
  'Safari/': 'Safari',
};
const SYSTEMS = {
  Android: 'Android',
  'iPhone OS': 'iOS',
  'Mac OS X': 'macOS',
  Windows: 'Windows',
  Linux: 'Linux',
};

function findNameInUserAgent(names: Record<string, string>): string {
  const match = Object.entries(names).find(([text]) => navigator.userAgent.includes(text));
  return match?.[1] ?? '';
}

export const device: DeviceInformation = {
  getDeviceId: getInstallationId,
  getDeviceName: async () => `${device.getDeviceBrand()} ${device.getDeviceModel()}`,
  getDeviceVersion: () => Constants.expoConfig?.version ?? '',
  getDeviceType: () => 'Browser',
  getDeviceSystemName: () => findNameInUserAgent(SYSTEMS),
  getDeviceSystemVersion: () => '',
  getDeviceBrand: () => findNameInUserAgent(BROWSERS),
  getDeviceModel: () => findNameInUserAgent(SYSTEMS),
  getDeviceIsEmulator: () => false,
  canSetUserAgent: false,
};

import Constants from 'expo-constants';
import type { DeviceInformation } from './device.types';
import { installationId } from './installationId';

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

const named = (names: Record<string, string>) =>
  Object.entries(names).find(([mark]) => navigator.userAgent.includes(mark))?.[1] ?? '';

export const device: DeviceInformation = {
  getDeviceId: installationId,
  getDeviceName: async () => `${device.getDeviceBrand()} ${device.getDeviceModel()}`,
  getDeviceVersion: () => Constants.expoConfig?.version ?? '',
  getDeviceType: () => 'Browser',
  getDeviceSystemName: () => named(SYSTEMS),
  getDeviceSystemVersion: () => '',
  getDeviceBrand: () => named(BROWSERS),
  getDeviceModel: () => named(SYSTEMS),
  getDeviceIsEmulator: () => false,
  setsUserAgent: false,
};

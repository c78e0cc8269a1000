import * as Application from 'expo-application';
import * as Device from 'expo-device';
import { Platform } from 'react-native';
import type { DeviceInformation } from './device.types';
import { getInstallationId } from './installationId';

const TYPE_NAMES: Partial<Record<Device.DeviceType, string>> = {
  [Device.DeviceType.PHONE]: 'Handset',
  [Device.DeviceType.TABLET]: 'Tablet',
  [Device.DeviceType.DESKTOP]: 'Desktop',
  [Device.DeviceType.TV]: 'Tv',
};

export const device: DeviceInformation = {
  getDeviceId: async () => {
    const id =
      Platform.OS === 'ios' ? await Application.getIosIdForVendorAsync() : Application.getAndroidId();
    // iOS has no id between a restart of the phone and its first unlock.
    return id || getInstallationId();
  },
  getDeviceName: async () => Device.deviceName || `${device.getDeviceBrand()} ${device.getDeviceModel()}`,
  getDeviceVersion: () => Application.nativeApplicationVersion ?? '',
  getDeviceType: () => TYPE_NAMES[Device.deviceType ?? Device.DeviceType.UNKNOWN] ?? 'unknown',
  getDeviceSystemName: () => Device.osName ?? '',
  getDeviceSystemVersion: () => Device.osVersion ?? '',
  getDeviceBrand: () => Device.brand ?? '',
  getDeviceModel: () => Device.modelName ?? '',
  getDeviceIsEmulator: () => !Device.isDevice,
  canSetUserAgent: true,
};

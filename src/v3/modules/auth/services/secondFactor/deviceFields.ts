import { host } from '@/api/host';
import { device } from '@/platform/device';
import type { DeviceFields } from './twoFactorService';

/** Returns what the back end needs to know about this device if a second factor is tied to it. */
export async function getDeviceFields(): Promise<DeviceFields> {
  const [fcm_id, device_name, unique_device_id] = await Promise.all([
    host.getPushToken().catch(() => undefined),
    device.getDeviceName(),
    device.getDeviceId(),
  ]);
  return { fcm_id, device_name, unique_device_id };
}

import { host } from '@/api/host';
import { device } from '@/platform/device';
import type { DeviceFields } from './twoFactorService';

/** What a second factor that lives on this device tells the service about it. */
export async function deviceFields(): Promise<DeviceFields> {
  const [fcm_id, device_name, unique_device_id] = await Promise.all([
    host.pushToken().catch(() => undefined),
    device.getDeviceName(),
    device.getDeviceId(),
  ]);
  return { fcm_id, device_name, unique_device_id };
}

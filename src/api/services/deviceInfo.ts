import { device } from '@/platform/device';
import { host } from '../host';
import { ApiFacade } from './ApiFacade';

/** Sends this device's name and push token to the authentication service. Failures are ignored. */
export async function updateDeviceInfo(): Promise<void> {
  try {
    const registration_id = await host.getPushToken();
    if (!registration_id) return;
    const device_name = await device.getDeviceName();
    await ApiFacade.putApiPelnaClient('api/v2/device-info/device-info-update/', {
      device_name,
      registration_id,
    });
  } catch {
    // The next login tries again.
  }
}

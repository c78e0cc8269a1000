import { settings } from '@/settings';
import { device } from './device';

/** Whether photos are simulated: on emulators, if the build allows it. By default released builds don't. */
export const isCameraSimulated = (): boolean => settings.simulatesCamera && device.getDeviceIsEmulator();

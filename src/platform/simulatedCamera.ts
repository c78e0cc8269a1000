import { settings } from '@/settings';
import { device } from './device';

/** Whether photos are made up here: on an emulator, and never in a released build. */
export const usesSimulatedCamera = (): boolean => settings.simulatesCamera && device.getDeviceIsEmulator();

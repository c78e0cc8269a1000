import { createContext } from 'react';

/** Where the controls remember what the user has chosen on this device. */
export interface DeviceStorage {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
}

export const DeviceStorageContext = createContext<DeviceStorage | undefined>(undefined);

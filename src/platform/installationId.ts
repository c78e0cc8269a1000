import { getRandomBytes } from 'expo-crypto';
import { openOnce } from './openOnce';
import { plainStorage } from './plainStorage';

/** A logout keeps keys with "persist". Otherwise the back ends would take the browser for a new device. */
const STORAGE_KEY = 'persist:installation-id';

/** Returns the random id of this installation, which is created at its first use. */
export const getInstallationId = openOnce(async (): Promise<string> => {
  const storedId = await plainStorage.getItem(STORAGE_KEY).catch(() => undefined);
  if (storedId) return storedId;
  const newId = Array.from(getRandomBytes(16), (byte) => byte.toString(16).padStart(2, '0')).join('');
  // Every request needs an id, so failures of the storage are ignored. If the id can't be stored, the next
  // start creates another one. If reading has failed, an id may be stored already and isn't overwritten.
  if (storedId === null) await plainStorage.setItem(STORAGE_KEY, newId).catch(() => undefined);
  return newId;
});

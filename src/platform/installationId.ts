import { getRandomBytes } from 'expo-crypto';
import { openOnce } from './openOnce';
import { plainStorage } from './plainStorage';

/** A logout keeps keys with "persist". Otherwise the back ends would take the browser for a new device. */
const KEY = 'persist:installation-id';

/** A random id of this installation, made at its first use. */
export const installationId = openOnce(async (): Promise<string> => {
  const known = await plainStorage.getItem(KEY).catch(() => undefined);
  if (known) return known;
  const created = Array.from(getRandomBytes(16), (byte) => byte.toString(16).padStart(2, '0')).join('');
  // Every request needs an id, so failures of the storage are ignored. If the id can't be stored, the next
  // start creates another one. If reading has failed, an id may be stored already and isn't overwritten.
  if (known === null) await plainStorage.setItem(KEY, created).catch(() => undefined);
  return created;
});

import { getRandomBytes } from 'expo-crypto';
import { openOnce } from './openOnce';
import { plainStorage } from './plainStorage';

/** "persist" in its name keeps it over a logout: the back ends would take the browser for a new device. */
const KEY = 'persist:installation-id';

/** A random id of this installation, made at its first use. */
export const installationId = openOnce(async (): Promise<string> => {
  const known = await plainStorage.getItem(KEY).catch(() => undefined);
  if (known) return known;
  const created = Array.from(getRandomBytes(16), (byte) => byte.toString(16).padStart(2, '0')).join('');
  // No request leaves without it. When it can't be kept, the next start has another one; one that can't be read now may be there.
  if (known === null) await plainStorage.setItem(KEY, created).catch(() => undefined);
  return created;
});

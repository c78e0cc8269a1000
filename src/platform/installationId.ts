import { getRandomBytes } from 'expo-crypto';
import { plainStorage } from './plainStorage';

/** "persist" in its name keeps it over a logout: the back ends would take the browser for a new device. */
const KEY = 'persist:installation-id';

let stored: Promise<string> | undefined;

/** A random id of this installation, made at its first use. */
export function installationId(): Promise<string> {
  stored ??= readOrCreate();
  stored.catch(() => {
    stored = undefined;
  });
  return stored;
}

async function readOrCreate(): Promise<string> {
  const known = await plainStorage.getItem(KEY);
  if (known) return known;
  const created = Array.from(getRandomBytes(16), (byte) => byte.toString(16).padStart(2, '0')).join('');
  await plainStorage.setItem(KEY, created);
  return created;
}

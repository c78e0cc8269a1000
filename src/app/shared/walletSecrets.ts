import type { KeyValueStore } from '@/platform/keyValueStore';
import { plainStorage } from '@/platform/plainStorage';
import { secureStorage } from '@/platform/secureStorage';

/** Reads a secret from secure storage. If an earlier version has left it in plain storage, it is moved. */
export async function readSecret(key: string, plainKey = key): Promise<string | null> {
  const secret = await secureStorage.getItem(key);
  if (secret) return secret;
  const unprotectedSecret = await plainStorage.getItem(plainKey);
  if (!unprotectedSecret) return null;
  await secureStorage.setItem(key, unprotectedSecret);
  await plainStorage.removeItem(plainKey);
  return unprotectedSecret;
}

/** Marks the wallet's keys, so that a logout finds and deletes them. */
const PREFIX = 'wallet:';

/** Keys of the wallet's connections to sites. Anybody who has them can act there in the customer's name. */
export const walletSecrets: Omit<KeyValueStore, 'getAllKeys'> & { clear(): Promise<unknown> } = {
  getItem: (key) => readSecret(PREFIX + key, key),
  setItem: (key, value) => secureStorage.setItem(PREFIX + key, value),
  removeItem: (key) => secureStorage.removeItem(PREFIX + key),
  async clear() {
    const keys = await secureStorage.getAllKeys();
    return Promise.all(keys.filter((key) => key.startsWith(PREFIX)).map(secureStorage.removeItem));
  },
};

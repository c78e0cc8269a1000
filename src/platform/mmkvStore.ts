import { createMMKV } from 'react-native-mmkv';
import type { KeyValueStore } from './keyValueStore';
import { openOnce } from './openOnce';

type Configuration = Parameters<typeof createMMKV>[0];

/** Opens the file at its first use: a configuration may have to wait for its key. */
export function mmkvStore(configure: () => Promise<NonNullable<Configuration>>): KeyValueStore {
  // A keychain that is locked right now may open at the next try.
  const open = openOnce(async () => createMMKV(await configure()));
  return {
    getItem: async (key) => (await open()).getString(key) ?? null,
    setItem: async (key, value) => (await open()).set(key, value),
    removeItem: async (key) => {
      (await open()).remove(key);
    },
    getAllKeys: async () => (await open()).getAllKeys(),
  };
}

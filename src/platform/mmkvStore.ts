import { createMMKV, type MMKV } from 'react-native-mmkv';
import type { KeyValueStore } from './keyValueStore';

type Configuration = Parameters<typeof createMMKV>[0];

/** Opens the file at its first use: a configuration may have to wait for its key. */
export function mmkvStore(configure: () => Promise<NonNullable<Configuration>>): KeyValueStore {
  let opening: Promise<MMKV> | undefined;
  const open = () => {
    opening ??= configure().then(createMMKV);
    // A keychain that is locked right now may open at the next try.
    opening.catch(() => {
      opening = undefined;
    });
    return opening;
  };
  return {
    getItem: async (key) => (await open()).getString(key) ?? null,
    setItem: async (key, value) => (await open()).set(key, value),
    removeItem: async (key) => {
      (await open()).remove(key);
    },
    getAllKeys: async () => (await open()).getAllKeys(),
  };
}

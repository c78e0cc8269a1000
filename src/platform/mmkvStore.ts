import { createMMKV } from 'react-native-mmkv';
import type { KeyValueStore } from './keyValueStore';
import { openOnce } from './openOnce';

type Configuration = NonNullable<Parameters<typeof createMMKV>[0]>;

/**
 * Creates a store whose file is opened at its first use, because `configure` may have to wait for the
 * encryption key.
 */
export function createMmkvStore(configure: () => Promise<Configuration>): KeyValueStore {
  // After a failure `openOnce` tries again at the next use: a locked keychain may be open by then.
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

import type { KeyValueStore } from '@/platform/keyValueStore';

/** Replaces the storage files of the phones by a store in memory. */
export function createMmkvStore(): KeyValueStore {
  const items = new Map<string, string>();
  return {
    getItem: async (key) => items.get(key) ?? null,
    setItem: async (key, value) => {
      items.set(key, value);
    },
    removeItem: async (key) => {
      items.delete(key);
    },
    getAllKeys: async () => [...items.keys()],
  };
}

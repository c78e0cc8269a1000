import { getRandomBytes } from 'expo-crypto';
import * as SecureStore from 'expo-secure-store';
import type { KeyValueStore } from './keyValueStore';
import { mmkvStore } from './mmkvStore';

const KEYCHAIN: SecureStore.SecureStoreOptions = {
  keychainService: 'zeltoKeyChain',
  keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
};
const KEY_NAME = 'zeltoSharedPreferences';

/** 16 random bytes as 32 hexadecimal characters: the length that AES-256 takes as its key text. */
async function encryptionKey(): Promise<string> {
  const stored = await SecureStore.getItemAsync(KEY_NAME, KEYCHAIN);
  if (stored) return stored;
  const created = Array.from(getRandomBytes(16), (byte) => byte.toString(16).padStart(2, '0')).join('');
  await SecureStore.setItemAsync(KEY_NAME, created, KEYCHAIN);
  return created;
}

/** The keychain holds only a key; the texts lie in a file encrypted with it, which takes megabytes. */
export const secureStorage: KeyValueStore = mmkvStore(async () => ({
  id: 'zelto.secure',
  encryptionKey: await encryptionKey(),
  encryptionType: 'AES-256',
}));

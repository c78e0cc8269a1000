import { getRandomBytes } from 'expo-crypto';
import * as SecureStore from 'expo-secure-store';
import type { KeyValueStore } from './keyValueStore';
import { createMmkvStore } from './mmkvStore';
import { waitForForeground } from './waitForForeground';

const KEYCHAIN: SecureStore.SecureStoreOptions = {
  keychainService: 'zeltoKeyChain',
  keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
};
const KEY_NAME = 'zeltoSharedPreferences';

const readKeychain = () => SecureStore.getItemAsync(KEY_NAME, KEYCHAIN);

/**
 * Reads the encryption key from the keychain. After a restart, an iPhone gives access to neither its keychain
 * nor its files until it is unlocked, but a push may start the application before that. The key is then read
 * again once the application is in front, which means that the phone is unlocked.
 */
export const readEncryptionKey = (): Promise<string | null> =>
  readKeychain().catch(async () => {
    await waitForForeground();
    return readKeychain();
  });

/**
 * Returns the stored key, or creates one: 16 random bytes as 32 hexadecimal characters, the length that
 * AES-256 takes.
 */
async function getOrCreateEncryptionKey(): Promise<string> {
  const storedKey = await readEncryptionKey();
  if (storedKey) return storedKey;
  const newKey = Array.from(getRandomBytes(16), (byte) => byte.toString(16).padStart(2, '0')).join('');
  await SecureStore.setItemAsync(KEY_NAME, newKey, KEYCHAIN);
  return newKey;
}

/** Keeps the texts in an encrypted file, because they can take megabytes. The keychain holds only the key. */
export const secureStorage: KeyValueStore = createMmkvStore(async () => ({
  id: 'zelto.secure',
  encryptionKey: await getOrCreateEncryptionKey(),
  encryptionType: 'AES-256',
}));

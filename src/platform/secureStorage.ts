import { getRandomBytes } from 'expo-crypto';
import * as SecureStore from 'expo-secure-store';
import { inFront } from './inFront';
import type { KeyValueStore } from './keyValueStore';
import { mmkvStore } from './mmkvStore';

const KEYCHAIN: SecureStore.SecureStoreOptions = {
  keychainService: 'zeltoKeyChain',
  keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
};
const KEY_NAME = 'zeltoSharedPreferences';

const read = () => SecureStore.getItemAsync(KEY_NAME, KEYCHAIN);

/**
 * Until somebody unlocks an iPhone that was switched on, it gives out neither its keychain nor any file, and a push may start the
 * application there. Whoever opens it has unlocked the phone.
 */
export const storedKey = (): Promise<string | null> =>
  read().catch(async () => {
    await inFront();
    return read();
  });

/** 16 random bytes as 32 hexadecimal characters: the length that AES-256 takes as its key text. */
async function encryptionKey(): Promise<string> {
  const stored = await storedKey();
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

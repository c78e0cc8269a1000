import type { KeyValueStore } from './keyValueStore';
import { createMmkvStore } from './mmkvStore';
import { readEncryptionKey } from './secureStorage';

/**
 * Waits for the keychain, which can be read once the phone has been unlocked. A file that is opened before
 * that stays empty until the next start.
 */
export const plainStorage: KeyValueStore = createMmkvStore(async () => {
  await readEncryptionKey().catch(() => undefined);
  return { id: 'zelto.plain' };
});

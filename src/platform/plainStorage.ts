import type { KeyValueStore } from './keyValueStore';
import { mmkvStore } from './mmkvStore';
import { storedKey } from './secureStorage';

/** A file that is opened while the phone keeps it locked stays empty until the next start. */
export const plainStorage: KeyValueStore = mmkvStore(async () => {
  await storedKey().catch(() => undefined);
  return { id: 'zelto.plain' };
});

import { indexedDbStore } from './indexedDbStore';
import type { KeyValueStore } from './keyValueStore';

/** A browser has no keychain: this is a preview's storage, as readable as any other data of the page. */
export const secureStorage: KeyValueStore = indexedDbStore('secure');

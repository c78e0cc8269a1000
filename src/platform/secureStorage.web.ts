import { createIndexedDbStore } from './indexedDbStore';
import type { KeyValueStore } from './keyValueStore';

/** Only a preview: a browser has no keychain, so these texts are as readable as the page's other data. */
export const secureStorage: KeyValueStore = createIndexedDbStore('secure');

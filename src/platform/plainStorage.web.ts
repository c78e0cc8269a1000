import { createIndexedDbStore } from './indexedDbStore';
import type { KeyValueStore } from './keyValueStore';

export const plainStorage: KeyValueStore = createIndexedDbStore('plain');

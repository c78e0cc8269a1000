import { indexedDbStore } from './indexedDbStore';
import type { KeyValueStore } from './keyValueStore';

export const plainStorage: KeyValueStore = indexedDbStore('plain');

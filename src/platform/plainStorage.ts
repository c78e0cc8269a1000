import type { KeyValueStore } from './keyValueStore';
import { mmkvStore } from './mmkvStore';

export const plainStorage: KeyValueStore = mmkvStore(async () => ({ id: 'zelto.plain' }));

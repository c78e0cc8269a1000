import type { Documents } from './files.types';
import { plainStorage } from './plainStorage';

const getStorageKey = (name: string) => `file:${name}`;

/** Keeps the texts in the page's database, because a page has no folder of its own. */
export const documents: Documents = {
  read: async (name) => (await plainStorage.getItem(getStorageKey(name))) ?? undefined,
  write: (name, text) => plainStorage.setItem(getStorageKey(name), text),
};

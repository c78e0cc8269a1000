import type { Documents } from './files.types';
import { plainStorage } from './plainStorage';

const key = (name: string) => `file:${name}`;

/** A page has no folder of its own; its database keeps the texts. */
export const documents: Documents = {
  read: async (name) => (await plainStorage.getItem(key(name))) ?? undefined,
  write: (name, text) => plainStorage.setItem(key(name), text),
};

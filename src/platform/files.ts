import { File, Paths } from 'expo-file-system';
import type { Documents } from './files.types';

let writings = 0;

export const documents: Documents = {
  read: async (name) => {
    const file = new File(Paths.document, name);
    return file.exists ? file.text() : undefined;
  },
  write: async (name, text) => {
    writings += 1;
    const unfinished = new File(Paths.cache, `${writings}-${name}`);
    await unfinished.write(text);
    await unfinished.move(new File(Paths.document, name), { overwrite: true });
  },
};

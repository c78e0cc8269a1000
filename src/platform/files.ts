import { File, Paths } from 'expo-file-system';
import type { Documents } from './files.types';

let writeCount = 0;

export const documents: Documents = {
  read: async (name) => {
    const file = new File(Paths.document, name);
    return file.exists ? file.text() : undefined;
  },
  write: async (name, text) => {
    // Atomic: the text is complete in a temporary file before it replaces the old content.
    writeCount += 1;
    const temporaryFile = new File(Paths.cache, `${writeCount}-${name}`);
    await temporaryFile.write(text);
    await temporaryFile.move(new File(Paths.document, name), { overwrite: true });
  },
};

import { File } from 'expo-file-system';
import type { AppendFile } from './formFile.types';

/** Forms of the phones take no `uri`; they read the parts' bytes when they are sent. */
export const appendFile: AppendFile = async (form, field, { uri, name, type }) => {
  const part = { name, type, bytes: () => new File(uri).bytes() };
  form.append(field, part as unknown as Blob);
};

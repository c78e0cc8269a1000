import { File } from 'expo-file-system';
import type { AppendFile } from './formFile.types';

/** `FormData` on phones supports no `uri`. It calls `bytes` for the content when the form is sent. */
export const appendFile: AppendFile = async (form, field, { uri, name, type }) => {
  const part = { name, type, bytes: () => new File(uri).bytes() };
  form.append(field, part as unknown as Blob);
};

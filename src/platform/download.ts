import { File, Paths } from 'expo-file-system';
import type { Download } from './download.types';

export const download: Download = async (url, name, headers) => {
  const target = new File(Paths.cache, name);
  if (target.exists) target.delete();
  const file = await File.downloadFileAsync(url, target, { headers });
  return file.uri;
};

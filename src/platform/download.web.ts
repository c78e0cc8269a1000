import type { Download } from './download.types';

export const download: Download = async (url, _name, headers) => {
  const response = await fetch(url, { headers });
  if (!response.ok) throw new Error(`The document can't be fetched: ${response.status}`);
  return URL.createObjectURL(await response.blob());
};

import type { Download } from './download.types';

export const download: Download = async (url, _name, headers) => {
  const answer = await fetch(url, { headers });
  if (!answer.ok) throw new Error(`The document can't be fetched: ${answer.status}`);
  return URL.createObjectURL(await answer.blob());
};

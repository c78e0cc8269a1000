import type { discardPhoto as Contract } from './discardPhoto';

/** Frees the memory of a photo, which the page keeps until its blob URL is revoked. */
export const discardPhoto: typeof Contract = (uri) => {
  if (uri.startsWith('blob:')) URL.revokeObjectURL(uri);
};

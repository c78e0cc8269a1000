import type { discardPhoto as Contract } from './discardPhoto';

/** A page keeps its photos in memory until they are given back. */
export const discardPhoto: typeof Contract = (uri) => {
  if (uri.startsWith('blob:')) URL.revokeObjectURL(uri);
};

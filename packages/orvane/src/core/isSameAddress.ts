/**
 * Whether two addresses are the same. Upper and lower case don't matter: their mix is only a checksum. A
 * missing address is never the same as another one.
 */
export const isSameAddress = (first?: string | null, second?: string | null): boolean =>
  Boolean(first) && first?.toLowerCase() === second?.toLowerCase();

/**
 * Whether two addresses are the same. Upper and lower case don't matter: their mix is only a checksum. A
 * missing address is never the same as another one.
 */
export const isSameAddress = (one?: string | null, other?: string | null): boolean =>
  Boolean(one) && one?.toLowerCase() === other?.toLowerCase();

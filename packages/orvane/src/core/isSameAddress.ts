/** Whether two addresses are one: their letters are written in either case, or mixed as a checksum. None is like no other. */
export const isSameAddress = (one?: string | null, other?: string | null): boolean =>
  Boolean(one) && one?.toLowerCase() === other?.toLowerCase();

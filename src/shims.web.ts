/** A browser brings everything that the first screen needs; see `bufferShim.ts` for the rest. */
export {};

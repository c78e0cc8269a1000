/** A browser brings everything that the first screen needs; see `bufferShim.ts` for the rest. */
export {};

// Links in the page would let the fonts hold up this script; asked for here, they are there when it first draws.
for (const face of ['Lato-Regular', 'Lato-Bold']) {
  document.fonts.load(`1em ${face}`).catch(() => undefined);
}

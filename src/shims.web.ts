/** A browser has all globals that the first screen needs. See `bufferShim.ts` for the rest. */
export {};

// Loads the fonts from here, so that they are ready for the first render. Links in the page would delay this
// script.
for (const face of ['Lato-Regular', 'Lato-Bold']) {
  document.fonts.load(`1em ${face}`).catch(() => undefined);
}

/** A browser has all globals that the first screen needs. See `bufferShim.ts` for the rest. */
export {};

// Starts to load the fonts here, so that they are ready for the first render. Preload links in the HTML page
// would delay this script.
for (const face of ['Lato-Regular', 'Lato-Bold']) {
  document.fonts.load(`1em ${face}`).catch(() => undefined);
}

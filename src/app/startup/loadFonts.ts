/** The phones' builds carry the faces in themselves. */
export function loadFonts(): void {}

/** Browsers need no shims. */
export const loadShims = (): Promise<unknown> => Promise.resolve();

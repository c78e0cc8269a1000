/** Browsers have everything. */
export const loadShims = (): Promise<unknown> => Promise.resolve();

/** Does nothing, because the user decides on the shape of a browser window. */
export async function lockPortrait(): Promise<void> {}

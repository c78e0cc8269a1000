/** A browser window has the shape that its user gave it. */
export async function lockPortrait(): Promise<void> {}

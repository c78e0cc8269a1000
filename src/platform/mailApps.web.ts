/** A browser knows how to write a mail, not where its user reads them. */
export async function openMailApps(): Promise<void> {
  globalThis.open('mailto:');
}

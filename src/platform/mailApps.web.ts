/** Opens a new mail, because a browser doesn't know where its user reads mails. */
export async function openMailApps(): Promise<void> {
  globalThis.open('mailto:');
}

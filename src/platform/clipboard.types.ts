export interface Clipboard {
  /** Rejects when the text hasn't been copied. */
  copy(text: string): Promise<void>;
  /**
   * Copies a text that gives access to an account or to money. On phones the system and its keyboards don't
   * show it, and current systems remove it from the clipboard after an hour.
   */
  copySecret(text: string): Promise<void>;
  /**
   * The text on the clipboard; empty when there is none or the device doesn't give it out. Some devices ask the
   * user first, so `isPasteRequested` tells whether a paste button has just been pressed.
   */
  read(isPasteRequested: boolean): Promise<string>;
}

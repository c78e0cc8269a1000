export interface Clipboard {
  /** Rejects when the text hasn't been copied. */
  copy(text: string): Promise<void>;
  /** The same for what opens an account or pays: the system and its keyboards don't show it, and it doesn't lie there for days. */
  copySecret(text: string): Promise<void>;
  /**
   * The text on the clipboard; empty when there is none or the device doesn't give it out. Some devices ask the
   * user first, so `asked` tells whether a paste button has just been pressed.
   */
  read(asked: boolean): Promise<string>;
}

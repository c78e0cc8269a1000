/** Texts in the application's private documents folder, by file name. */
export interface Documents {
  /** Nothing when there is no such file. */
  read(name: string): Promise<string | undefined>;
  /** The file holds the whole text or is as it was before, whatever interrupts the writing. */
  write(name: string, text: string): Promise<void>;
}

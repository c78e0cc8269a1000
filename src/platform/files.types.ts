/** Texts in the application's private documents folder, by file name. */
export interface Documents {
  /** Resolves with undefined if there is no such file. */
  read(name: string): Promise<string | undefined>;
  /** If writing is interrupted, the file keeps its old content. */
  write(name: string, text: string): Promise<void>;
}

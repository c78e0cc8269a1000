/** `copied`: this device has no way to share, so the text lies in the clipboard, and the caller says so. */
type ShareOutcome = 'shared' | 'copied' | 'saved' | 'dismissed';

export interface ShareTitles {
  /** Of the mail that it may become. */
  subject: string;
  /** Over the choice of applications, where the device shows one. */
  dialogTitle: string;
}

export interface Sharing {
  shareText(text: string, titles?: ShareTitles): Promise<ShareOutcome>;
  /**
   * A file by its local address, with the name that others see. `message` goes along where the device sends one with a file.
   * `saved`: it went to the downloads instead.
   */
  shareFile(uri: string, name: string, mimeType: string, message?: string): Promise<ShareOutcome>;
}

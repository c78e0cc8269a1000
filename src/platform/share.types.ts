/**
 * `copied`: the device can't share, so the text was copied to the clipboard. The caller has to tell the user.
 */
type ShareOutcome = 'shared' | 'copied' | 'saved' | 'dismissed';

export interface ShareTitles {
  /** Subject, if the text is sent as an e-mail. */
  subject: string;
  /** Title of the share sheet, on devices that show one. */
  dialogTitle: string;
}

export interface Sharing {
  shareText(text: string, titles?: ShareTitles): Promise<ShareOutcome>;
  /**
   * Shares the file at a local address, under the name that receivers see. `message` is sent too if the
   * device can send one with a file. `saved`: the file was downloaded instead.
   */
  shareFile(uri: string, name: string, mimeType: string, message?: string): Promise<ShareOutcome>;
}

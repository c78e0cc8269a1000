import { i18n } from '@/i18n/i18n';
import { shareText } from '@/platform/share';
import type { ShareTitles } from '@/platform/share.types';
import { showToast } from './toast';

interface Options {
  titles?: ShareTitles;
  /** Translation key of the toast that is shown if the device can't share and the text is copied instead. */
  copiedKey?: string;
}

/** Shares a text with another application. If the share sheet is closed or doesn't open, nothing happens. */
export async function shareOrCopy(
  text: string,
  { titles, copiedKey = 'copied_to_clipboard' }: Options = {},
): Promise<void> {
  const outcome = await shareText(text, titles).catch(() => undefined);
  if (outcome === 'copied') showToast(i18n.t(copiedKey));
}

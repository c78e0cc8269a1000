import { i18n } from '@/i18n/i18n';
import { shareText } from '@/platform/share';
import type { ShareTitles } from '@/platform/share.types';
import { showToast } from './toast';

interface Options {
  titles?: ShareTitles;
  /** Told where the device can only copy. */
  copiedKey?: string;
}

/** Hands a text to another application. A sheet that was left, or that didn't open, changes nothing. */
export async function shareOrCopy(
  text: string,
  { titles, copiedKey = 'copied_to_clipboard' }: Options = {},
): Promise<void> {
  const outcome = await shareText(text, titles).catch(() => undefined);
  if (outcome === 'copied') showToast(i18n.t(copiedKey));
}

import { clipboard } from './clipboard';
import type { Sharing } from './share.types';

/**
 * Opens the browser's share sheet. Returns undefined if the browser can't share the content. Closing the
 * share sheet doesn't count as a failure.
 */
async function openShareSheet(content: ShareData) {
  if (!navigator.share || !navigator.canShare?.(content)) return undefined;
  try {
    await navigator.share(content);
    return 'shared';
  } catch (error) {
    const isDismissed = error instanceof DOMException && error.name === 'AbortError';
    return isDismissed ? 'dismissed' : undefined;
  }
}

export const shareText: Sharing['shareText'] = async (text, titles) => {
  const outcome = await openShareSheet({ text, title: titles?.subject });
  if (outcome) return outcome;
  await clipboard.copy(text);
  return 'copied';
};

export const shareFile: Sharing['shareFile'] = async (uri, name, mimeType, message) => {
  const response = await fetch(uri);
  const content = await response.blob();
  const outcome = await openShareSheet({
    files: [new File([content], name, { type: mimeType })],
    ...(message && { text: message }),
  });
  if (outcome) return outcome;

  const link = document.createElement('a');
  link.href = URL.createObjectURL(content);
  link.download = name;
  link.click();
  URL.revokeObjectURL(link.href);
  return 'saved';
};

import type { Clipboard } from './clipboard.types';

/**
 * Whether the user has permanently allowed the page to read the clipboard. Otherwise the browser's prompt
 * would appear without a press on a paste button.
 */
async function canReadWithoutPrompt(): Promise<boolean> {
  const permission = await navigator.permissions.query({ name: 'clipboard-read' as PermissionName });
  return permission.state === 'granted';
}

/** Copies by selecting the text in a temporary field, for pages without access to the clipboard API. */
function copyFromField(text: string): boolean {
  const field = document.createElement('textarea');
  field.value = text;
  document.body.append(field);
  field.select();
  const isCopied = document.execCommand('copy');
  field.remove();
  return isCopied;
}

export const clipboard: Clipboard = {
  copy: async (text) => {
    try {
      await navigator.clipboard.writeText(text);
    } catch {
      if (!copyFromField(text)) throw new Error('The browser has refused to copy.');
    }
  },
  // A page can't mark a text as secret.
  copySecret: (text) => clipboard.copy(text),
  read: async (isPasteRequested) => {
    try {
      const canRead = isPasteRequested || (await canReadWithoutPrompt());
      return canRead ? await navigator.clipboard.readText() : '';
    } catch {
      return '';
    }
  },
};

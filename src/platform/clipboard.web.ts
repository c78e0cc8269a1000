import type { Clipboard } from './clipboard.types';

/** Unasked, a page reads only what the user has allowed it for good: no browser's question comes out of nowhere. */
async function mayRead(): Promise<boolean> {
  const permission = await navigator.permissions.query({ name: 'clipboard-read' as PermissionName });
  return permission.state === 'granted';
}

/** For a page that isn't given the clipboard: the text is selected and copied as the user would do it. */
function copySelected(text: string): boolean {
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
      if (!copySelected(text)) throw new Error('The browser has refused to copy.');
    }
  },
  // A page can't say that it is one.
  copySecret: (text) => clipboard.copy(text),
  read: async (asked) => {
    try {
      return asked || (await mayRead()) ? await navigator.clipboard.readText() : '';
    } catch {
      return '';
    }
  },
};

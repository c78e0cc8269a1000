import { setStringAsync } from 'expo-clipboard';
import type { Clipboard } from './clipboard.types';

/** Unasked, a page reads only what the user has allowed it for good: no browser's question comes out of nowhere. */
async function mayRead(): Promise<boolean> {
  const permission = await navigator.permissions.query({ name: 'clipboard-read' as PermissionName });
  return permission.state === 'granted';
}

export const clipboard: Clipboard = {
  copy: async (text) => {
    if (!(await setStringAsync(text))) throw new Error('The browser has refused to copy.');
  },
  read: async (asked) => {
    try {
      return asked || (await mayRead()) ? await navigator.clipboard.readText() : '';
    } catch {
      return '';
    }
  },
};

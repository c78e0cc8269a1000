import { getStringAsync, hasStringAsync, setStringAsync } from 'expo-clipboard';
import { AppState } from 'react-native';
import type { Clipboard } from './clipboard.types';

const ONE_HOUR_MS = 3_600_000;

/**
 * True after the user has refused to paste text from another application, for which iOS shows a prompt.
 * Closing the prompt makes the application active again, and callers then read the clipboard once more:
 * without this flag the prompt would reopen forever. Leaving for another application resets the flag.
 */
let isPasteRefused = false;
AppState.addEventListener('change', (state) => {
  if (state === 'background') isPasteRefused = false;
});

export const clipboard: Clipboard = {
  copy: async (text) => {
    await setStringAsync(text);
  },
  copySecret: async (text) => {
    await setStringAsync(text, {
      android: { isSensitive: true },
      // Android 13 and later clear the clipboard by themselves after an hour.
      ios: { expiresAt: new Date(Date.now() + ONE_HOUR_MS) },
    });
  },
  read: async (isPasteRequested) => {
    // Checking whether there is a text doesn't open the system's prompt.
    const hasText = await hasStringAsync();
    if (!hasText || (isPasteRefused && !isPasteRequested)) return '';
    const text = await getStringAsync();
    isPasteRefused = text === '';
    return text;
  },
};

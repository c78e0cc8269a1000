import { getStringAsync, hasStringAsync, setStringAsync } from 'expo-clipboard';
import { AppState } from 'react-native';
import type { Clipboard } from './clipboard.types';

/** Milliseconds. */
const HOUR = 3_600_000;

/**
 * iPhones ask the user before they give out what another application has copied, and whoever has answered comes back as from that
 * application. Unasked, a refusal holds until they have really been away: else the question would never end.
 */
let isRefused = false;
AppState.addEventListener('change', (state) => {
  if (state === 'background') isRefused = false;
});

export const clipboard: Clipboard = {
  copy: async (text) => {
    await setStringAsync(text);
  },
  copySecret: async (text) => {
    await setStringAsync(text, {
      android: { isSensitive: true },
      // Android empties the clipboard by itself after that time, since its version 13.
      ios: { expiresAt: new Date(Date.now() + HOUR) },
    });
  },
  read: async (asked) => {
    // To look whether there is a text asks the user nothing.
    if (!(await hasStringAsync()) || (isRefused && !asked)) return '';
    const text = await getStringAsync();
    isRefused = text === '';
    return text;
  },
};

import { getStringAsync, hasStringAsync, setStringAsync } from 'expo-clipboard';
import type { Clipboard } from './clipboard.types';

export const clipboard: Clipboard = {
  copy: async (text) => {
    await setStringAsync(text);
  },
  // To look whether there is a text asks the user nothing.
  read: async () => ((await hasStringAsync()) ? getStringAsync() : ''),
};

import { fonts } from '@zelto/norvela';
import { FontDisplay, loadAsync } from 'expo-font';

/** Nobody waits for a face; the browser leaves its texts blank for the moment until it is there. */
export function loadFonts(): void {
  const sources = Object.entries(fonts).map(([name, uri]) => [name, { uri, display: FontDisplay.BLOCK }]);
  loadAsync(Object.fromEntries(sources)).catch(() => undefined);
}

import { fonts } from '@zelto/norvela';
import { loadAsync } from 'expo-font';

/** Nobody waits for a face: it takes the place of the browser's own when it is there. */
export function loadFonts(): void {
  loadAsync(fonts).catch(() => undefined);
}

import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';
import { cleanTyped } from '@/lib/core/strings';
import { clipboard } from '@/platform/clipboard';

const CODE = /^\d{6}$/;

/** A code is taken once by itself: a refused one that still lies in the clipboard would be sent again and again. */
let lastTaken = '';

async function readCode(asked: boolean): Promise<string | undefined> {
  const text = await clipboard.read(asked);
  // Messages write their codes with blanks.
  const code = cleanTyped(text).replace(/\s/g, '');
  return CODE.test(code) ? code : undefined;
}

/**
 * Takes a code out of the clipboard: on request, and whenever the user comes back from the application that shows it.
 * Anything but a code is passed over.
 */
export function useCopyFromClipboard(onCode: (code: string) => void) {
  const offer = useEffectEvent(async () => {
    const code = await readCode(false);
    if (!code || code === lastTaken) return;
    lastTaken = code;
    onCode(code);
  });
  useEffect(() => {
    let state = AppState.currentState;
    const subscription = AppState.addEventListener('change', (next) => {
      if (next === 'active' && state !== 'active') offer();
      state = next;
    });
    return () => subscription.remove();
  }, []);

  return async function paste() {
    const code = await readCode(true);
    if (code) onCode(code);
  };
}

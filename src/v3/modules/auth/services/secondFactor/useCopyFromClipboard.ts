import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';
import { cleanInput } from '@/lib/core/strings';
import { clipboard } from '@/platform/clipboard';

const CODE = /^\d{6}$/;

/**
 * The last code that was pasted automatically. It isn't pasted a second time: a refused code that is still in
 * the clipboard would be sent again and again.
 */
let lastTaken = '';

async function readCode(isPasteRequested: boolean): Promise<string | undefined> {
  const text = await clipboard.read(isPasteRequested);
  // Some messages write their code with spaces.
  const code = cleanInput(text).replace(/\s/g, '');
  return CODE.test(code) ? code : undefined;
}

/**
 * Pastes a code from the clipboard: on request, and whenever the customer returns to this application, for
 * example after copying a code from a message. Text that isn't a code is ignored.
 */
export function useCopyFromClipboard(onCode: (code: string) => void) {
  const pasteNewCode = useEffectEvent(async () => {
    const code = await readCode(false);
    if (!code || code === lastTaken) return;
    lastTaken = code;
    onCode(code);
  });
  useEffect(() => {
    let state = AppState.currentState;
    const subscription = AppState.addEventListener('change', (next) => {
      if (next === 'active' && state !== 'active') pasteNewCode();
      state = next;
    });
    return () => subscription.remove();
  }, []);

  return async function paste() {
    const code = await readCode(true);
    if (code) onCode(code);
  };
}

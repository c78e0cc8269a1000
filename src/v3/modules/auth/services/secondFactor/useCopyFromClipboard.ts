import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';
import { cleanInput } from '@/lib/core/strings';
import { clipboard } from '@/platform/clipboard';

const CODE_PATTERN = /^\d{6}$/;

/**
 * The last code that was pasted automatically. The same code isn't pasted again, because a refused code that
 * is still on the clipboard would be sent again and again.
 */
let lastPastedCode = '';

async function readCode({ isPasteRequested }: { isPasteRequested: boolean }): Promise<string | undefined> {
  const text = await clipboard.read(isPasteRequested);
  // Some messages write their code with spaces.
  const code = cleanInput(text).replace(/\s/g, '');
  return CODE_PATTERN.test(code) ? code : undefined;
}

/**
 * Pastes a code from the clipboard whenever the customer returns to this application, for example after
 * copying a code from a message. Returns a function that pastes on request. Text that is no code is ignored.
 */
export function useCopyFromClipboard(onCode: (code: string) => void) {
  const pasteNewCode = useEffectEvent(async () => {
    const code = await readCode({ isPasteRequested: false });
    if (!code || code === lastPastedCode) return;
    lastPastedCode = code;
    onCode(code);
  });

  useEffect(() => {
    let previousState = AppState.currentState;
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active' && previousState !== 'active') pasteNewCode();
      previousState = state;
    });
    return () => subscription.remove();
  }, []);

  return async function paste() {
    const code = await readCode({ isPasteRequested: true });
    if (code) onCode(code);
  };
}

import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';
import { cleanInput } from '@/lib/core/strings';
import { clipboard } from '@/platform/clipboard';

const CODE_PATTERN = /^\d{6}$/;

/**
 * Pastes a code from the clipboard whenever the customer returns to this application, for example after
 * copying a code from a message. Returns a function that pastes on request. Text that is no code is ignored.
 */
export function useCopyFromClipboard(onCode: (code: string) => void) {
  const paste = async ({ isRequested }: { isRequested: boolean }) => {
    const code = cleanInput(await clipboard.read(isRequested));
    if (CODE_PATTERN.test(code)) onCode(code);
  };
  const pasteAutomatically = useEffectEvent(() => paste({ isRequested: false }));

  useEffect(() => {
    let previousState = AppState.currentState;
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active' && previousState !== 'active') pasteAutomatically();
      previousState = state;
    });
    return () => subscription.remove();
  }, []);

  return () => paste({ isRequested: true });
}

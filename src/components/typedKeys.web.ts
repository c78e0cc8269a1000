import { useEffect, useEffectEvent } from 'react';
import { isReachable } from '@/platform/getOpenDialog.web';
import { BACKSPACE_KEY } from './keypadKeys';
import type { useTypedKeys as Contract } from './typedKeys';

const KEYPAD_KEYS: Record<string, string> = { Backspace: BACKSPACE_KEY };

/** Keeps a clicked key from taking the focus. With the focus on it, Enter would type that key again. */
const preventFocus = (event: Event) => event.preventDefault();

/** Lets the customer type on the visible keypad with the computer's keyboard. */
export const useTypedKeys: typeof Contract = (keypad, onPress) => {
  const handleKeyDown = useEffectEvent((event: KeyboardEvent) => {
    // In the browser, the ref of a view is its DOM element.
    const element = keypad.current as unknown as Element | null;
    const isInField = event.target instanceof Element && event.target.closest('input, textarea, select');
    const isShortcut = event.ctrlKey || event.metaKey || event.altKey;
    if (!element || isInField || isShortcut || !isReachable(element)) return;

    const key = KEYPAD_KEYS[event.key] ?? event.key;
    // A digit that is held down is typed only once, since repeated digits would use up the attempts for a
    // PIN.
    if (!event.repeat || key === BACKSPACE_KEY) onPress(key);
  });

  useEffect(() => {
    const element = keypad.current as unknown as Element | null;
    const listener = (event: KeyboardEvent) => handleKeyDown(event);
    window.addEventListener('keydown', listener);
    element?.addEventListener('mousedown', preventFocus);
    return () => {
      window.removeEventListener('keydown', listener);
      element?.removeEventListener('mousedown', preventFocus);
    };
  }, [keypad]);
};

import { BACKSPACE_KEY } from '@/components/keypadKeys';

export const PIN_DIGITS = 6;

/** Returns the entered PIN after a key was pressed. A complete PIN takes no further digit. */
export function pressPinKey(pin: string, key: string): string {
  if (key === BACKSPACE_KEY) return pin.slice(0, -1);
  return pin.length < PIN_DIGITS ? pin + key : pin;
}

export const isPinComplete = (pin: string): boolean => pin.length === PIN_DIGITS;

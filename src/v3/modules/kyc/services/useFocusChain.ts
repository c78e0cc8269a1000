import { useRef } from 'react';
import type { TextInputInstance } from 'react-native';
import type { InputData } from './formModel';

/**
 * Moves the focus to the next text field when the customer presses "next" on the keyboard, and skips lists of
 * choices. In the last field, "next" sends the form if it is valid.
 */
export function useFocusChain(entries: readonly InputData[], canSend: boolean, send: () => void) {
  const fields = useRef(new Map<string, TextInputInstance>());
  return {
    register: (name: string) => (field: TextInputInstance | null) => {
      if (field) fields.current.set(name, field);
      else fields.current.delete(name);
    },
    focusNextInput: (index: number) => {
      if (canSend && index === entries.length - 1) return send();
      const next = entries.slice(index + 1).find(({ name }) => fields.current.has(name));
      if (next) fields.current.get(next.name)?.focus();
    },
  };
}

import { useRef } from 'react';
import type { TextInputInstance } from 'react-native';
import type { InputData } from './formModel';

/**
 * Moves the focus to the next text field when the customer presses "next" on the keyboard, and skips lists of
 * choices. In the last field, "next" sends the form if it is valid.
 */
export function useFocusChain(fields: readonly InputData[], canSend: boolean, send: () => void) {
  /** Text inputs by the name of their field. */
  const textInputs = useRef(new Map<string, TextInputInstance>());
  return {
    /** Creates the `ref` of a field's text input. */
    register: (name: string) => (textInput: TextInputInstance | null) => {
      if (textInput) textInputs.current.set(name, textInput);
      else textInputs.current.delete(name);
    },
    focusNextInput: (index: number) => {
      const isLastField = index === fields.length - 1;
      if (canSend && isLastField) return send();
      const nextTextField = fields.slice(index + 1).find(({ name }) => textInputs.current.has(name));
      if (nextTextField) textInputs.current.get(nextTextField.name)?.focus();
    },
  };
}

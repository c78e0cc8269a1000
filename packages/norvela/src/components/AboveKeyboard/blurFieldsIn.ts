import type { ComponentRef } from 'react';
import { TextInput, type View } from 'react-native';

/** Takes the focus from a field inside this view, which closes the keyboard. */
export function blurFieldsIn(view: ComponentRef<typeof View> | null): void {
  const field = TextInput.State.currentlyFocusedInput();
  if (field && view?.contains(field)) field.blur();
}

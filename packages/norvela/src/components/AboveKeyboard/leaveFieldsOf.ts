import type { ComponentRef } from 'react';
import { TextInput, type View } from 'react-native';

/** Whatever is typed into there is left, and the keyboard goes. */
export function leaveFieldsOf(place: ComponentRef<typeof View> | null): void {
  const field = TextInput.State.currentlyFocusedInput();
  if (field && place?.contains(field)) field.blur();
}

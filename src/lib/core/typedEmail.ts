import { isValidEmail } from './appHelpers';
import { cleanTyped } from './strings';

/** Returns the address without the spaces that people type or paste around it, or undefined if invalid. */
export const addressIn = (typed: string): string | undefined =>
  isValidEmail(cleanTyped(typed)) ? cleanTyped(typed) : undefined;

/** Returns the state of the field, with `text` as the error message. An empty field isn't an error yet. */
export function emailState(typed: string, text: string) {
  if (addressIn(typed)) return { type: 'Success' } as const;
  return cleanTyped(typed) ? ({ type: 'Error', text } as const) : ({ type: 'Default' } as const);
}

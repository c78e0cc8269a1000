import { isValidEmail } from './appHelpers';
import { cleanInput } from './strings';

/** Returns the address without the spaces that people type or paste around it, or undefined if invalid. */
export const parseEmail = (typed: string): string | undefined =>
  isValidEmail(cleanInput(typed)) ? cleanInput(typed) : undefined;

/** Returns the state of the field, with `text` as the error message. An empty field isn't an error yet. */
export function emailState(typed: string, text: string) {
  if (parseEmail(typed)) return { type: 'Success' } as const;
  return cleanInput(typed) ? ({ type: 'Error', text } as const) : ({ type: 'Default' } as const);
}

import { isValidEmail } from './appHelpers';
import { cleanInput } from './strings';

/** Returns the address without the spaces that people type or paste around it, or undefined if invalid. */
export function parseEmail(typed: string): string | undefined {
  const email = cleanInput(typed);
  return isValidEmail(email) ? email : undefined;
}

/** Returns the state of the e-mail field. An empty field isn't an error yet. */
export function getEmailFieldState(typed: string, errorMessage: string) {
  if (parseEmail(typed)) return { type: 'Success' } as const;
  const isEmpty = !cleanInput(typed);
  return isEmpty ? ({ type: 'Default' } as const) : ({ type: 'Error', text: errorMessage } as const);
}

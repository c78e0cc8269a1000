import { validator } from '@zelto/core-library';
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

/**
 * Masks an e-mail address so that its owner can still recognise it. If the part before the @ has fewer than
 * six characters, only the first of them is shown.
 */
export function hideEmail(email: string): string {
  const [localPart = '', domain = ''] = email.split('@');
  const stars = (count: number) => '*'.repeat(Math.max(count, 1));
  const maskedLocalPart =
    localPart.length < 6
      ? localPart.charAt(0) + stars(localPart.length - 1)
      : localPart.slice(0, 3) + stars(localPart.length - 6) + localPart.slice(-2);
  return `${maskedLocalPart}@${domain}`;
}

export function isValidEmail(text: string): boolean {
  return text === text.trim() && validator.validateEmail(text, 'invalid') === undefined;
}

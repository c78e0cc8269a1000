import { isValidEmail } from './appHelpers';
import { cleanTyped } from './strings';

/** The address as it is sent; nothing while it can't be one. People type and paste blanks around it. */
export const addressIn = (typed: string): string | undefined =>
  isValidEmail(cleanTyped(typed)) ? cleanTyped(typed) : undefined;

/** What its field shows, with `text` as the reason. An empty field isn't wrong yet. */
export function emailState(typed: string, text: string) {
  if (addressIn(typed)) return { type: 'Success' } as const;
  return cleanTyped(typed) ? ({ type: 'Error', text } as const) : ({ type: 'Default' } as const);
}

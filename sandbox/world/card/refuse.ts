import { Refusal } from '../../http/refusal.ts';

/** The card service refuses with a code; the application has a text for each. */
export function refuse(code: string, status = 400): never {
  throw new Refusal(status, code);
}

import { Refusal } from '../../http/refusal.ts';

/** Throws an error of the card service. The application has a text for each code. */
export function refuse(code: string, status = 400): never {
  throw new Refusal(status, code);
}

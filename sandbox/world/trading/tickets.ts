import type { Customer } from '../customers.ts';
import { perWorld } from '../state.ts';

/** By which the live feed knows a customer. */
export const tickets = perWorld(() => new Map<string, Customer>());

import type { Customer } from '../customers.ts';
import { perWorld } from '../state.ts';

/** The customers by the ticket with which they subscribe to the live feed. */
export const tickets = perWorld(() => new Map<string, Customer>());

import type { Customer } from '../customers.ts';
import { createWorldState } from '../state.ts';

/** The customers by the ticket with which they subscribe to the live feed. */
export const getTickets = createWorldState(() => new Map<string, Customer>());

import { createWorldState } from './state.ts';

/**
 * E-mail addresses of customers by the push address of a device. The device receives the pushes of the
 * customer who used it last.
 */
export const getPushAddresses = createWorldState(() => new Map<string, string>());

import { perWorld } from './state.ts';

/** Who is reached at a device's push address: the customer who used it last. */
export const pushAddresses = perWorld(() => new Map<string, string>());

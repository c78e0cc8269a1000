import { plainStorage } from '@/platform/plainStorage';

/**
 * Storage key. Its value is "true" once the customer has finished or skipped the introduction to trading,
 * which then no longer opens by itself on this device.
 */
export const SHOW_PRESENTATION_MODULE_TRADE = 'showPresentationModuleTrades';

/** If storage fails, no error is shown, and the introduction opens again the next time. */
export const markPresentationSeen = (): void => {
  plainStorage.setItem(SHOW_PRESENTATION_MODULE_TRADE, 'true').catch(() => undefined);
};

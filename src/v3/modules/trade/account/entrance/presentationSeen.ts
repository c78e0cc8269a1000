import { plainStorage } from '@/platform/plainStorage';

/**
 * "true" once the customer has finished or skipped the presentation. It then no longer opens by itself on
 * this device.
 */
export const SHOW_PRESENTATION_MODULE_TRADE = 'showPresentationModuleTrades';

/** If this can't be stored, the customer isn't told, and the presentation opens again. */
export const markPresentationSeen = (): void => {
  plainStorage.setItem(SHOW_PRESENTATION_MODULE_TRADE, 'true').catch(() => undefined);
};

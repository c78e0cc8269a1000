import { plainStorage } from '@/platform/plainStorage';

/** Holds "true" once the customer has finished or left the presentation: it no longer opens by itself on this device. */
export const SHOW_PRESENTATION_MODULE_TRADE = 'showPresentationModuleTrades';

/** A failure is no news for the customer: the presentation opens once more. */
export const markPresentationSeen = (): void => {
  plainStorage.setItem(SHOW_PRESENTATION_MODULE_TRADE, 'true').catch(() => undefined);
};

import { route } from '../../http/router.ts';
import { perWorld } from '../../world/state.ts';

type TextTables = Record<string, Record<string, string | null>>;

/**
 * Texts that the exchange changes without a release. Some languages have none, one language is unknown to the
 * application, and some texts are null, empty or blank, as editors leave them.
 */
const serverTexts = perWorld(
  (): TextTables => ({
    en: { 'price_alerts:condition:price': 'Price', swap: null },
    es: { 'price_alerts:condition:price': 'Precio', swap: '', 'sandbox.blank': ' ' },
    pt: { 'price_alerts:condition:price': 'Preço' },
    fr: { swap: 'Échanger' },
  }),
);

export const translations = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v3/i18n/mobile',
      needs: 'device',
      answer: (_request, world) => serverTexts(world),
    }),
  ],
};

import { route } from '../../http/router.ts';
import { createWorldState } from '../../world/state.ts';

type TextTables = Record<string, Record<string, string | null>>;

/**
 * The coin categories that aren't called the same in every language. English has them too, because the application
 * shows a missing text in Spanish.
 */
const categoryNames = {
  en: { Stablecoin: 'Stablecoin', Reward: 'Reward', Payments: 'Payments', Metaverse: 'Metaverse' },
  es: { Stablecoin: 'Monedas estables', Reward: 'Recompensas', Payments: 'Pagos', Metaverse: 'Metaverso' },
  pt: { Stablecoin: 'Stablecoins', Reward: 'Recompensas', Payments: 'Pagamentos', Metaverse: 'Metaverso' },
};

/**
 * Texts that the exchange changes without a release of the application. They cover odd cases: languages
 * without texts (such as `es-AR`), a language that the application doesn't have (`fr`), and texts that are
 * null, empty or blank.
 */
const serverTexts = createWorldState(
  (): TextTables => ({
    en: { ...categoryNames.en, 'price_alerts:condition:price': 'Price', swap: null },
    es: { ...categoryNames.es, 'price_alerts:condition:price': 'Precio', swap: '', 'sandbox.blank': ' ' },
    pt: { ...categoryNames.pt, 'price_alerts:condition:price': 'Preço' },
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

import { route } from '../../http/router.ts';
import type { CountryCode } from '../../world/countries.ts';
import { menuSections, navigationBar, shortcutsIn, withSwitches } from '../../world/menus.ts';
import { createCustomerState } from '../../world/state.ts';

/** Returns a row with one widget. */
function widget(code: string, size: string, config: object = {}) {
  return { numberOfColumns: 1, modules: [{ code, size, config, name: code }] };
}

/** Returns a row with two widgets side by side. */
function pair(left: ReturnType<typeof widget>, right: ReturnType<typeof widget>) {
  return { numberOfColumns: 2, modules: [...left.modules, ...right.modules] };
}

function homeLayout(country: CountryCode) {
  return {
    name: `home-${country.toLowerCase()}`,
    rows: [
      widget('total_balance', 'adapted'),
      widget('operations', 'adapted', { menus: shortcutsIn(country) }),
      widget('banner', 'banner'),
      widget('activity', 'adapted'),
      // The card is offered in two countries.
      ...(country === 'AR' || country === 'BR' ? [widget('card', 'adapted')] : []),
      widget('saving_accounts_graph', 'large', { currency: 'ZQD', graph_type: 'weekly' }),
      ...(country === 'AR' ? [widget('buy_crypto', 'medium', offer('ARS'))] : []),
      ...(country === 'BR' ? [widget('swap_stablecoins', 'large', offer('USDT', 'USDC', 'DAI'))] : []),
      widget('defi', 'medium'),
      widget('rates', 'large', prices),
      pair(widget('rates', 'small', { currency: 'BTC' }), widget('rates', 'small', { currency: 'ETH' })),
      widget('defi_top_protocols', 'large'),
      widget('quotes', 'large'),
      widget('halving', 'xsmall'),
      widget('referrals', 'xsmall'),
      widget('fortune_cookie', 'medium'),
    ],
  };
}

/**
 * Returns the settings of a widget that offers to swap these currencies for the exchange's own stablecoin.
 */
const offer = (...from: string[]) => ({
  from_currencies: from.map((currency) => ({ currency, action: 'SWAP', available: true })),
  to_currency: 'ZQD',
});

const prices = { currencies: ['BTC', 'ETH', 'ZQD', 'SOL'].map((currency) => ({ currency })) };

/** The layout of a customer's home screen. Tests can replace its rows, for example with `everyWidget`. */
export const homeOf = createCustomerState(({ account }) => homeLayout(account.country));

/**
 * One row for each widget of the application in each size, and one widget (`fortune_cookie`) that the
 * application doesn't know.
 */
export const everyWidget = [
  widget('card', 'medium'),
  widget('card', 'adapted'),
  widget('defi', 'medium'),
  widget('defi', 'small'),
  widget('banner', 'banner'),
  widget('balance', 'medium'),
  widget('rates', 'large', prices),
  widget('rates', 'small', { currency: 'BTC' }),
  widget('trade', 'medium'),
  widget('alert', 'medium'),
  widget('orderstrade', 'medium'),
  widget('orderstrade', 'small'),
  widget('quotes', 'large'),
  widget('swap_stablecoins', 'large'),
  widget('saving_accounts_graph', 'large'),
  widget('buy_crypto', 'medium'),
  widget('defi_top_protocols', 'large'),
  widget('halving', 'xsmall'),
  widget('activity', 'adapted'),
  widget('operations', 'adapted', { menus: shortcutsIn('AR') }),
  widget('referrals', 'xsmall'),
  widget('total_balance', 'adapted'),
  widget('fortune_cookie', 'medium'),
];

export const home = {
  prefix: '/vorrel',
  routes: [
    route({
      method: 'GET',
      path: '/api/bff/mobile/views/home/',
      needs: 'session',
      answer({ customer }, world) {
        const layout = homeOf(customer, world);
        const rows = layout.rows.map((row) => ({
          ...row,
          modules: row.modules.map((module) =>
            'menus' in module.config && Array.isArray(module.config.menus)
              ? { ...module, config: { ...module.config, menus: withSwitches(module.config.menus, world) } }
              : module,
          ),
        }));
        return { data: [{ ...layout, rows }] };
      },
    }),
    route({
      method: 'GET',
      path: '/api/bff/mobile/navigation/home/',
      needs: 'session',
      answer: (_, world) => ({
        data: {
          home: { menu: [], navbar: withSwitches(navigationBar('with-menu'), world) },
          features: navigationFeatures,
        },
      }),
    }),
    route({
      method: 'GET',
      path: '/api/bff/mobile/navigation/homeAB/',
      needs: 'session',
      answer: (_, world) => ({
        data: {
          home: { menu: withSwitches(menuSections, world), navbar: navigationBar('plain') },
          features: navigationFeatures,
        },
      }),
    }),
    route({
      method: 'GET',
      path: '/api/bff/mobile/version-check/',
      needs: 'device',
      answer: () => ({ data: { need_update: false, force: false } }),
    }),
  ],
};

const navigationFeatures = ['referrals', 'referrals_v2'].map((name) => ({ name, enabled: true }));

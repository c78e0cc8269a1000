import { route } from '../../http/router.ts';
import type { CountryCode } from '../../world/countries.ts';
import type { Customer } from '../../world/customers.ts';
import { applySwitches, getNavigationBar, getShortcuts, menuSections } from '../../world/menus.ts';
import { createCustomerState } from '../../world/state.ts';
import type { World } from '../../world/world.ts';

/** Returns a row with one widget. */
function createRow(code: string, size: string, config: object = {}) {
  return { numberOfColumns: 1, modules: [{ code, size, config, name: code }] };
}

/** Returns a row with the widgets of two rows side by side. */
function combineRows(left: ReturnType<typeof createRow>, right: ReturnType<typeof createRow>) {
  return { numberOfColumns: 2, modules: [...left.modules, ...right.modules] };
}

const stablecoins = ['USDT', 'USDC', 'DAI'];

/** Widgets that have nothing to show to customers who own none of these currencies. */
const currenciesByWidget: Record<string, string[]> = {
  saving_accounts_graph: ['ZQD'],
  buy_crypto: ['ARS'],
  swap_stablecoins: stablecoins,
};

function hasContent(widget: string, { uuid }: Customer, { books }: World): boolean {
  const currencies = currenciesByWidget[widget];
  return !currencies || currencies.some((currency) => books.balance(uuid, currency).gt(0));
}

function createHomeLayout(country: CountryCode) {
  return {
    name: `home-${country.toLowerCase()}`,
    rows: [
      createRow('total_balance', 'adapted'),
      createRow('operations', 'adapted', { menus: getShortcuts(country) }),
      createRow('banner', 'banner'),
      createRow('activity', 'adapted'),
      // The card is offered in two countries.
      ...(country === 'AR' || country === 'BR' ? [createRow('card', 'adapted')] : []),
      createRow('saving_accounts_graph', 'large', { currency: 'ZQD', graph_type: 'weekly' }),
      ...(country === 'AR' ? [createRow('buy_crypto', 'medium', createSwapOffer('ARS'))] : []),
      ...(country === 'BR' ? [createRow('swap_stablecoins', 'large', createSwapOffer(...stablecoins))] : []),
      createRow('defi', 'medium'),
      createRow('rates', 'large', ratesConfig),
      combineRows(
        createRow('rates', 'small', { currency: 'BTC' }),
        createRow('rates', 'small', { currency: 'ETH' }),
      ),
      createRow('defi_top_protocols', 'large'),
      createRow('quotes', 'large'),
      createRow('halving', 'xsmall'),
      // The application offers no promotions in Colombia and Spain.
      ...(country === 'CO' || country === 'ES' ? [] : [createRow('referrals', 'xsmall')]),
      createRow('fortune_cookie', 'medium'),
    ],
  };
}

/**
 * Returns the settings of a widget that offers to swap these currencies for the exchange's own stablecoin.
 */
const createSwapOffer = (...currencies: string[]) => ({
  from_currencies: currencies.map((currency) => ({ currency, action: 'SWAP', available: true })),
  to_currency: 'ZQD',
});

const ratesConfig = { currencies: ['BTC', 'ETH', 'ZQD', 'SOL'].map((currency) => ({ currency })) };

/** The layout of a customer's home screen. Tests can replace its rows, for example with `everyWidget`. */
export const getHomeLayout = createCustomerState(({ account }) => createHomeLayout(account.country));

/**
 * One row for each widget of the application in each size, and one widget (`fortune_cookie`) that the
 * application doesn't know.
 */
export const everyWidget = [
  createRow('card', 'medium'),
  createRow('card', 'adapted'),
  createRow('defi', 'medium'),
  createRow('defi', 'small'),
  createRow('banner', 'banner'),
  createRow('balance', 'medium'),
  createRow('rates', 'large', ratesConfig),
  createRow('rates', 'small', { currency: 'BTC' }),
  createRow('trade', 'medium'),
  createRow('alert', 'medium'),
  createRow('orderstrade', 'medium'),
  createRow('orderstrade', 'small'),
  createRow('quotes', 'large'),
  createRow('swap_stablecoins', 'large'),
  createRow('saving_accounts_graph', 'large'),
  createRow('buy_crypto', 'medium'),
  createRow('defi_top_protocols', 'large'),
  createRow('halving', 'xsmall'),
  createRow('activity', 'adapted'),
  createRow('operations', 'adapted', { menus: getShortcuts('AR') }),
  createRow('referrals', 'xsmall'),
  createRow('total_balance', 'adapted'),
  createRow('fortune_cookie', 'medium'),
];

export const home = {
  prefix: '/vorrel',
  routes: [
    route({
      method: 'GET',
      path: '/api/bff/mobile/views/home/',
      needs: 'session',
      answer({ customer }, world) {
        const layout = getHomeLayout(customer, world);
        const offeredRows = layout.rows.filter(({ modules }) =>
          modules.some(({ code }) => hasContent(code, customer, world)),
        );
        const rows = offeredRows.map((row) => ({
          ...row,
          modules: row.modules.map((module) => {
            const menus = 'menus' in module.config ? module.config.menus : undefined;
            if (!Array.isArray(menus)) return module;
            return { ...module, config: { ...module.config, menus: applySwitches(menus, world) } };
          }),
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
          home: { menu: [], navbar: applySwitches(getNavigationBar('with-menu'), world) },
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
          home: { menu: applySwitches(menuSections, world), navbar: getNavigationBar('plain') },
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

import { listOf, text } from '../../http/fields.ts';
import { localize } from '../../http/localize.ts';
import { Refusal, Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import type { CountryCode } from '../../world/countries.ts';
import { type Currency, currencies, getCurrencyName, getOfferedTickers } from '../../world/currencies.ts';
import type { Account, Customer } from '../../world/customers.ts';
import { investableTickers } from '../../world/defi/protocols.ts';
import {
  type GatewayAction,
  gateways,
  getCurrentFee,
  getGatewaysWith,
  isTradedFree,
} from '../../world/gateways.ts';
import { referenceTickers } from '../../world/market.ts';
import { altFeeCurrency, altFeeShare } from '../../world/pricing.ts';
import { createCustomerState } from '../../world/state.ts';
import { isOn } from '../../world/switches.ts';
import type { World } from '../../world/world.ts';

const getFavorites = createCustomerState(() => new Set(['BTC', 'ETH']));

export const catalogue = {
  prefix: '/main',
  routes: [
    route({
      method: 'GET',
      path: '/api/v3/currencies/favorites/',
      needs: 'session',
      answer: ({ customer }, world) => [...getFavorites(customer, world)],
    }),
    route({
      method: 'POST',
      path: '/api/v3/currencies/favorites/',
      needs: 'session',
      body: { favorite_currencies: listOf(text) },
      answer({ customer, body }, world) {
        const favorites = getFavorites(customer, world);
        for (const ticker of body.favorite_currencies) favorites.add(ticker);
        return [...favorites];
      },
    }),
    route({
      method: 'DELETE',
      path: '/api/v3/currencies/favorites/:currency/',
      needs: 'session',
      answer({ customer, params }, world) {
        const wasFavorite = getFavorites(customer, world).delete(params.currency);
        if (!wasFavorite) throw new Refusal(404, 'Not found.');
        return new Reply(204);
      },
    }),
    route({
      method: 'GET',
      path: '/api/v3/currencies/',
      needs: 'token',
      answer({ customer, origin }, world) {
        return getOfferedTickers(customer.account)
          .flatMap((ticker) => currencies.get(ticker) ?? [])
          .map((currency) => ({
            ...describeCurrency(currency, customer, origin, world),
            is_favorite: getFavorites(customer, world).has(currency.ticker),
          }));
      },
    }),
    route({
      method: 'GET',
      path: '/api/v3/currency-pairs/',
      needs: 'session',
      answer: ({ customer }, world) => listPairs(customer.account, world),
    }),
    route({
      method: 'GET',
      path: '/api/v3/transactions/gateways/',
      needs: 'token',
      answer: ({ customer, language }, world) => listGateways(customer.account, language, world),
    }),
  ],
};

function describeAction(ticker: string, action: string, country: CountryCode, world: World) {
  const enabled = isOn(`currency ${ticker} ${action}`, world);
  return { action, enabled, included_gateways: getGatewaysWith(action, country, world) };
}

const fiatActions = ['DEPOSIT', 'WITHDRAWAL', 'PAY', 'SWAP', 'REFERENCE', 'DEPOSIT_CONVERSION'];
const cryptoActions = [
  'BUY',
  'SELL',
  'SWAP',
  'SEND',
  'RECEIVE',
  'INT_MOVE',
  'REFERENCE',
  'PRICE_ALERT',
  'DEFI',
];
/** Additional actions of coins with a yield. */
const yieldActions = ['DEPOSIT_CONVERSION', 'SAVINGS_GRAPH', 'PAY'];
/** The currencies of actions that aren't offered for all. */
const tickersByAction: Record<string, readonly string[]> = {
  REFERENCE: referenceTickers,
  DEFI: investableTickers,
};

/** Card about the yearly yield of a currency. Titles and descriptions are keys of the application's texts. */
const createYieldCard = (ticker: string, profit: string) => ({
  title: 'crypto_card_annual_yield',
  values: { currency: ticker, profit },
  location: ['detail'],
  extra_data: {
    title: 'profit_bottom_sheet_title',
    check_list: [{ title: 'profit_bottom_sheet_paragraph_1' }, { title: 'profit_bottom_sheet_paragraph_2' }],
    footer: {
      title: 'profit_bottom_sheet_footer_title',
      description: 'link_profit_bottom_sheet_footer_description',
    },
  },
});

/** Badge of currencies that are traded without a fee. The page about ZQD reads the yearly yield from it. */
const createFreeTradeBadge = (profit?: string) => ({
  title: 'zqd_mobile_landing_bullet_1',
  values: { profit },
  location: ['buy', 'sell', 'swap'],
});

function describeCurrency(currency: Currency, customer: Customer, origin: string, world: World) {
  const { ticker, type, decimals, color, categories, apy } = currency;
  const name = getCurrencyName(ticker, customer.language);
  const possibleActions = type === 'FIAT' ? fiatActions : [...cryptoActions, ...(apy ? yieldActions : [])];
  const actions = possibleActions.filter((action) => tickersByAction[action]?.includes(ticker) ?? true);
  const image = `${origin}/images/coins/${ticker.toLowerCase()}`;
  return {
    ticker,
    name,
    title: name,
    symbol: type === 'FIAT' ? '$' : ticker,
    type,
    decimals,
    color,
    categories,
    actions: actions.map((action) => describeAction(ticker, action, customer.account.country, world)),
    badges: isTradedFree(ticker) ? [createFreeTradeBadge(apy)] : [],
    cards: apy ? [createYieldCard(ticker, apy)] : [],
    has_fee: type !== 'FIAT' && !isTradedFree(ticker),
    new: ticker === 'SOL',
    savings: {
      apy: apy ?? '0',
      default_graph: 'weekly',
      graph_types: apy ? ['weekly', 'monthly', 'yearly'] : [],
    },
    url_images: { image_svg: `${image}.svg`, image_png: `${image}.png` },
  };
}

function listPairs({ country, currency }: Account, world: World) {
  return getOfferedTickers({ country, currency })
    .filter((base) => base !== currency)
    .map((base) => ({
      ticker: `${base}_${currency}`,
      base,
      quote: currency,
      actions: [...cryptoActions, 'SHOW_RATES'].map((action) => describeAction(base, action, country, world)),
    }));
}

/** Whether the money from a sale goes to the customer's bank account instead of the balance. */
const isPaidToBankAccount: Record<CountryCode, boolean> = {
  AR: false,
  BR: false,
  CO: false,
  MX: true,
  ES: true,
  UY: true,
};

function listGateways({ country, currency }: Account, language: string, world: World) {
  const freePairs = Object.fromEntries(
    getOfferedTickers({ country, currency })
      .filter(isTradedFree)
      .map((ticker) => [`${ticker}_${currency}`, { fee: '0', alt_fee: '0' }]),
  );
  return gateways[country].map((entry) => {
    const { gateway, name, fees } = entry;
    const describeGatewayAction = (action: string, originalFee: string) => {
      const currentFee = getCurrentFee(entry, action as GatewayAction, world);
      const fee = currentFee ?? originalFee;
      const isSaleToBalance = gateway === 'balance' && action === 'SELL';
      const canHaveAltFee = isTradeWithBalance(gateway, action);
      return {
        action,
        enabled: currentFee !== undefined && !(isSaleToBalance && isPaidToBankAccount[country]),
        account_enabled: true,
        fee,
        fixed_fee: '0',
        ...(canHaveAltFee
          ? { alt_fee: String(Number(fee) * altFeeShare), alt_fee_currency: altFeeCurrency }
          : { alt_fee: null, alt_fee_currency: null }),
        custom_fee_currencies: canHaveAltFee ? freePairs : {},
        min_amount: '0',
        schemas: ['FULL'],
      };
    };
    return {
      gateway,
      name: localize(language, name),
      actions: Object.entries(fees).map(([action, fee]) => describeGatewayAction(action, fee)),
    };
  });
}

/** Only the fees of these trades can be paid in the reward coin. */
function isTradeWithBalance(gateway: string, action: string): boolean {
  return gateway === 'balance' && (action === 'BUY' || action === 'SELL');
}

import type { ActionLimit, GatewayLimits } from '@/store/slices/limits';
import type { SwapQuote } from '../quotes/swapModel';
import { findBrokenRule, getRemainingLimits } from './limitsModel';

/** A swap of 0.01 BTC, worth 600 dollars, for ether. */
const swap = {
  action: 'SWAP',
  from_currency: 'BTC',
  rate_usd: '60000',
  amount_from: '0.01',
} as SwapQuote;
/** A purchase of a coin for 1,000 pesos. */
const purchase = { action: 'BUY', from_currency: 'ARS', amounts: { amount_from: '1000' } } as SwapQuote;
const sale = { action: 'SELL', from_currency: 'BTC', amounts: { amount_from: '0.01' } } as SwapQuote;

const open = { daily_amount: -1, monthly_amount: -1, annual_amount: -1 };
const counts = { daily_qty: 3, monthly_qty: -1, annual_qty: 3 };
const limitsOf = (
  action: string,
  currency: string,
  limits: Partial<ActionLimit['limits']>,
  remaining: Partial<ActionLimit['remaining']> = {},
): GatewayLimits[] => [
  {
    gateway: 'balance',
    actions: [
      {
        action,
        currency,
        limits: { min_amount: -1, max_amount: -1, ...open, ...limits },
        remaining: { ...open, ...counts, ...remaining },
      },
    ],
  },
];
const dollars = (...figures: [Partial<ActionLimit['limits']>, Partial<ActionLimit['remaining']>?]) =>
  limitsOf('SWAP', 'USD', ...figures);

const withoutRest = (limits: GatewayLimits[]) =>
  limits.map(({ gateway, actions }) => ({
    gateway,
    actions: actions.map((action) => ({ ...action, remaining: undefined })),
  }));

const rates = [
  { ticker: 'BTC_ARS', buy_rate: '61000000', sell_rate: '60000000', variation: '0' },
  { ticker: 'ETH_ARS', buy_rate: '3100000', sell_rate: '', variation: '0' },
];
const balances = [
  { currency: 'BTC', amount: '0.02' },
  { currency: 'ARS', amount: '900' },
];

test.each<[string, SwapQuote, GatewayLimits[], string]>([
  ['accepts a trade without limits', swap, dollars({}), 'passes'],
  [
    'refuses an amount below the minimum, and names one that is enough',
    swap,
    dollars({ min_amount: 601 }),
    'swap_error_min_limit 0.01001667',
  ],
  [
    'refuses an amount above the maximum, and names the largest that is accepted',
    swap,
    dollars({ max_amount: 500 }),
    'swap_error_max_limit 0.00833333',
  ],
  [
    'names the first exceeded limit if the balance is exceeded as well',
    { ...swap, amount_from: '0.03' } as SwapQuote,
    dollars({}, { monthly_amount: 600, annual_amount: 1 }),
    'swap_error_monthly_amount_limit_exceeded 0.01',
  ],
  [
    'refuses every amount if the daily limit is used up',
    swap,
    dollars({}, { daily_amount: 0 }),
    'swap_error_daily_amount_limit_exceeded 0',
  ],
  [
    'refuses a trade if the daily number of trades is used up',
    swap,
    dollars({}, { daily_qty: 0 }),
    'swap_error_daily_qty_limit_exceeded',
  ],
  [
    'converts a sale at the price that the customer gets',
    sale,
    limitsOf('SELL', 'ARS', { max_amount: 6e5 }),
    'passes',
  ],
  [
    'converts a sale at the price in the quote if the coin has no other',
    { ...sale, from_currency: 'ETH', sell_rate: '3000000' } as SwapQuote,
    limitsOf('SELL', 'ARS', { min_amount: 60_000 }),
    'swap_error_min_limit 0.02',
  ],
  [
    'compares money with a limit in the same currency unconverted',
    purchase,
    limitsOf('BUY', 'ARS', { max_amount: 999 }),
    'swap_error_max_limit 999',
  ],
  [
    'names the exact minimum if it is in the same currency, but no fractions of a cent',
    purchase,
    limitsOf('BUY', 'ARS', { min_amount: 12_345.671 }),
    'swap_error_min_limit 12345.68',
  ],
  [
    'refuses an amount above the balance',
    purchase,
    limitsOf('BUY', 'ARS', {}),
    'transactions_swap_error_balance',
  ],
  ['refuses an operation that the limits do not list', sale, dollars({}), 'swap_error_max_limit 0'],
  ['accepts a trade while the limits are not loaded', swap, [], 'passes'],
  [
    'accepts an amount within the limits while the remaining amounts are unknown',
    swap,
    withoutRest(dollars({})),
    'passes',
  ],
])('%s', (_what, promise, limits, verdict) => {
  const broken = findBrokenRule(promise, { limits, rates, balances });
  const told = broken && [broken.textKey, broken.amount?.toFixed()].filter(Boolean).join(' ');
  expect(told ?? 'passes').toBe(verdict);
});

test.each<[string, Partial<ActionLimit['remaining']>, Partial<ActionLimit['limits']>, string]>([
  ['21 % of one limit', { daily_amount: 210 }, {}, 'enough'],
  ['20 % of one limit', { daily_amount: 200 }, {}, 'little'],
  ['nothing of one limit', { annual_qty: 0 }, {}, 'none'],
  ['a period without a limit', { daily_amount: -1 }, { daily_amount: -1 }, 'enough'],
  ['a negative amount', { daily_amount: -5 }, {}, 'little'],
  [
    'nothing of one limit, and an unreadable share of another',
    { daily_amount: 0, daily_qty: 0 },
    { daily_qty: 0 },
    'enough',
  ],
])('what is left of the limits: %s', (_what, remaining, limits, left) => {
  const full = {
    daily_amount: 1000,
    monthly_amount: 1000,
    annual_amount: 1000,
    daily_qty: 9,
    monthly_qty: 9,
    annual_qty: 9,
  };
  const limit = {
    limits: { min_amount: 1, max_amount: 9, ...full, ...limits },
    remaining: { ...full, ...remaining },
  };
  expect(getRemainingLimits(limit as ActionLimit)).toBe(left);
  expect(getRemainingLimits({ ...(limit as ActionLimit), remaining: undefined })).toBe('enough');
});

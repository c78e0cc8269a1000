import { Decimal } from 'decimal.js';
import { flag, integer, nonEmptyText, optional, positiveNumber } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import { formatInCurrency } from '../../world/books.ts';
import type { Customer } from '../../world/customers.ts';
import {
  calculateYield,
  type DefiOperation,
  getInvestor,
  getMaxIncrease,
  getMaxWithdrawal,
  type Investment,
  type Receipt,
} from '../../world/defi/investments.ts';
import { getProtocols, isPaused } from '../../world/defi/protocols.ts';
import { getPairRates } from '../../world/market.ts';
import { getValueIn } from '../../world/pricing.ts';
import type { World } from '../../world/world.ts';

const PAGE_SIZE = 12;

/** Routes for coins that are invested in external DeFi protocols. */
export const defi = {
  prefix: '/defi',
  routes: [
    route({
      method: 'GET',
      path: '/api/v1/investments',
      needs: 'session',
      answer: ({ customer }, world) => ({
        results: getInvestor(customer, world).investments.map((investment) =>
          describeInvestment(investment, customer, world),
        ),
      }),
    }),
    route({
      method: 'GET',
      path: '/api/v1/providers',
      needs: 'session',
      answer: ({ customer, origin }, world) => ({
        results: getProtocols(customer.account.country).map(({ name, assets }) => ({
          name,
          url_explorer: `${origin}/pages/${name.toLowerCase()}`,
          url_images: { image_svg: `${origin}/images/protocols/${name.toLowerCase()}.svg` },
          assets: assets.map((asset) => ({
            currency: asset.currency,
            apy: asset.apy,
            new: asset.isNew ?? false,
            highlighted: asset.isHighlighted ?? false,
            temporarily_disabled: isPaused(asset, world),
            limits: { min_invest: Number(asset.minAmount ?? 0), max_invest: toNumberOrNull(asset.maxAmount) },
            fees: { setup: asset.setup ?? '0', service: '0' },
          })),
        })),
      }),
    }),
    route({
      method: 'POST',
      path: '/api/v1/investments',
      needs: 'session',
      body: { currency: nonEmptyText, provider: nonEmptyText, crypto_amount: positiveNumber },
      answer({ customer, body: { currency, provider, crypto_amount } }, world) {
        const receipt = getInvestor(customer, world).invest(currency, provider, crypto_amount);
        return describeReceipt(receipt, customer, world);
      },
    }),
    route({
      method: 'POST',
      path: '/api/v1/increase',
      needs: 'session',
      body: { investment: nonEmptyText, crypto_amount: positiveNumber },
      answer({ customer, body: { investment, crypto_amount } }, world) {
        const receipt = getInvestor(customer, world).increase(investment, crypto_amount);
        return describeReceipt(receipt, customer, world);
      },
    }),
    route({
      method: 'POST',
      path: '/api/v1/withdraw',
      needs: 'session',
      body: { investment: nonEmptyText, crypto_amount: positiveNumber, complete_withdrawal: flag },
      answer({ customer, body: { investment, crypto_amount, complete_withdrawal } }, world) {
        const receipt = getInvestor(customer, world).withdraw(investment, crypto_amount, complete_withdrawal);
        return describeReceipt(receipt, customer, world);
      },
    }),
    route({
      method: 'GET',
      path: '/api/v1/operations',
      needs: 'session',
      answer: ({ customer }, world) => getInvestor(customer, world).operations.map(describeOperation),
    }),
    route({
      method: 'GET',
      path: '/api/v1/operations-paginated',
      needs: 'session',
      query: { page: integer, investment_id: optional(integer) },
      answer({ customer, query: { page, investment_id }, origin }, world) {
        const operations = getInvestor(customer, world).operations.filter(
          ({ investmentId }) => investment_id === undefined || investmentId === investment_id,
        );
        const end = page * PAGE_SIZE;
        const nextUrl = `${origin}/defi/api/v1/operations-paginated?page=${page + 1}`;
        return {
          next: end < operations.length ? nextUrl : null,
          results: operations.slice(end - PAGE_SIZE, end).map(describeOperation),
        };
      },
    }),
  ],
};

const toNumberOrNull = (limit: Decimal | string | undefined) => (limit === undefined ? null : Number(limit));

function describeInvestment(investment: Investment, customer: Customer, world: World) {
  const { id, protocol, asset, balance, profit } = investment;
  const formatValue = (currency: string) =>
    formatInCurrency(getValueIn(currency, asset.coin, balance, world.clock.age()), currency);
  return {
    id,
    currency: asset.currency,
    provider: protocol,
    crypto_amount: balance.toFixed(),
    fiat_amount: formatValue(customer.account.currency),
    usd_amount: formatValue('USD'),
    profit: profit.plus(calculateYield(world.clock.now(), investment)).toNumber(),
    apr: new Decimal(asset.apy).div(100).toFixed(),
    apy: asset.apy,
    carry_fee: asset.carry ?? '0',
    limits: {
      max_increase: toNumberOrNull(getMaxIncrease(investment)),
      max_decrease: Number(getMaxWithdrawal(investment)),
    },
    temporarily_disabled: isPaused(asset, world),
  };
}

/** The coins are valued at the buy rate, as on the application's confirmation screen. */
function describeReceipt({ currency, amount }: Receipt, { account }: Customer, world: World) {
  const { reference_currency } = account;
  const price =
    currency === reference_currency ? 1 : getPairRates(currency, reference_currency, world.clock.age()).buy;
  return {
    currency,
    crypto_amount_wallet: amount.toFixed(),
    crypto_amount_wallet_reference: amount.times(price).toFixed(8),
  };
}

const describeOperation = ({ id, type, at, currency, amount, feePercentage }: DefiOperation) => ({
  id,
  type,
  created_at: `${new Date(at).toISOString().slice(0, 19).replace('T', ' ')} UTC`,
  currency,
  crypto_amount: amount.toFixed(),
  fee_percentage: feePercentage,
});

import { Decimal } from 'decimal.js';
import { flag, integer, nonEmptyText, optional, positiveNumber } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import { formatInCurrency } from '../../world/books.ts';
import type { Customer } from '../../world/customers.ts';
import {
  type DefiOperation,
  earnedUntil,
  type Investment,
  investorOf,
  maxIncrease,
  maxWithdrawal,
  type Receipt,
} from '../../world/defi/investments.ts';
import { protocolsIn } from '../../world/defi/protocols.ts';
import { pairRates } from '../../world/market.ts';
import { valueIn } from '../../world/pricing.ts';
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
        results: investorOf(customer, world).investments.map((investment) =>
          describe(investment, customer, world),
        ),
      }),
    }),
    route({
      method: 'GET',
      path: '/api/v1/providers',
      needs: 'session',
      answer: ({ customer, origin }) => ({
        results: protocolsIn(customer.account.country).map(({ name, assets }) => ({
          name,
          url_explorer: `${origin}/pages/${name.toLowerCase()}`,
          url_images: { image_svg: `${origin}/images/protocols/${name.toLowerCase()}.svg` },
          assets: assets.map((asset) => ({
            currency: asset.currency,
            apy: asset.apy,
            new: asset.isNew ?? false,
            highlighted: asset.isHighlighted ?? false,
            temporarily_disabled: asset.isPaused ?? false,
            limits: { min_invest: Number(asset.least ?? 0), max_invest: numberOrNull(asset.most) },
            fees: { setup: asset.setup ?? '0', service: asset.service ?? '0' },
          })),
        })),
      }),
    }),
    route({
      method: 'POST',
      path: '/api/v1/investments',
      needs: 'session',
      body: { currency: nonEmptyText, provider: nonEmptyText, crypto_amount: positiveNumber },
      answer: ({ customer, body }, world) =>
        receipt(
          investorOf(customer, world).invest(body.currency, body.provider, body.crypto_amount),
          customer,
          world,
        ),
    }),
    route({
      method: 'POST',
      path: '/api/v1/increase',
      needs: 'session',
      body: { investment: nonEmptyText, crypto_amount: positiveNumber },
      answer: ({ customer, body }, world) =>
        receipt(investorOf(customer, world).increase(body.investment, body.crypto_amount), customer, world),
    }),
    route({
      method: 'POST',
      path: '/api/v1/withdraw',
      needs: 'session',
      body: { investment: nonEmptyText, crypto_amount: positiveNumber, complete_withdrawal: flag },
      answer: ({ customer, body: { investment, crypto_amount, complete_withdrawal } }, world) =>
        receipt(
          investorOf(customer, world).withdraw(investment, crypto_amount, complete_withdrawal),
          customer,
          world,
        ),
    }),
    route({
      method: 'GET',
      path: '/api/v1/operations',
      needs: 'session',
      answer: ({ customer }, world) => investorOf(customer, world).operations.map(describeOperation),
    }),
    route({
      method: 'GET',
      path: '/api/v1/operations-paginated',
      needs: 'session',
      query: { page: integer, investment_id: optional(integer) },
      answer({ customer, query: { page, investment_id }, origin }, world) {
        const operations = investorOf(customer, world).operations.filter(
          ({ investmentId }) => investment_id === undefined || investmentId === investment_id,
        );
        const end = page * PAGE_SIZE;
        return {
          next:
            end < operations.length ? `${origin}/defi/api/v1/operations-paginated?page=${page + 1}` : null,
          results: operations.slice(end - PAGE_SIZE, end).map(describeOperation),
        };
      },
    }),
  ],
};

const numberOrNull = (limit: Decimal | string | undefined) => (limit === undefined ? null : Number(limit));

function describe(investment: Investment, customer: Customer, world: World) {
  const { id, protocol, asset, balance, profit } = investment;
  const value = (currency: string) =>
    formatInCurrency(valueIn(currency, asset.coin, balance, world.clock.age()), currency);
  return {
    id,
    currency: asset.currency,
    provider: protocol,
    crypto_amount: balance.toFixed(),
    fiat_amount: value(customer.account.currency),
    usd_amount: value('USD'),
    profit: profit.plus(earnedUntil(world.clock.now(), investment)).toNumber(),
    apr: new Decimal(asset.apy).div(100).toFixed(),
    carry_fee: asset.carry ?? '0',
    limits: {
      max_increase: numberOrNull(maxIncrease(investment)),
      max_decrease: Number(maxWithdrawal(investment)),
    },
    temporarily_disabled: asset.isPaused ?? false,
  };
}

/** The coins are valued at the buy rate, as on the application's confirmation screen. */
function receipt({ currency, amount }: Receipt, { account }: Customer, world: World) {
  const { reference_currency } = account;
  const price =
    currency === reference_currency ? 1 : pairRates(currency, reference_currency, world.clock.age()).buy;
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

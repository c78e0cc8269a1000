import type { DefiInvestment, DefiProvider } from '@/store/slices/defi';
import {
  accrueProfits,
  findOffer,
  getOpportunities,
  getTopOpportunities,
  groupOpportunities,
  orderBy,
  removeFirstWord,
  searchOffers,
} from './defiModel';

const asset = (currency: string, apy: string | number, more: Partial<DefiProvider> = {}) => ({
  currency,
  apy,
  temporarily_disabled: false,
  ...more,
});

const investment = (id: number, currency: string, more: Partial<DefiInvestment> = {}): DefiInvestment => ({
  id,
  currency,
  provider: 'LIDO',
  crypto_amount: '1',
  fiat_amount: '1',
  usd_amount: '1',
  profit: 0,
  apr: '0.04',
  carry_fee: '0',
  limits: {},
  temporarily_disabled: false,
  ...more,
});

test('numbers opportunities in the order of the response and sorts them by yield', () => {
  const list = getOpportunities([
    { name: 'AAVE', assets: [asset('DAI', 3), asset('ETH', '5')] },
    { name: 'LIDO', assets: [asset('BTC', 4), asset('SOL', '10'), asset('ADA', 5)] },
  ]);
  expect(list.map(({ id, apy }) => [id, Number(apy)])).toEqual([
    [4, 10],
    [2, 5],
    [5, 5],
    [3, 4],
    [1, 3],
  ]);
});

test('groups wrapped coins with their coin; one disabled opportunity disables the group', () => {
  const list = getOpportunities([
    { name: 'AAVE', assets: [asset('ETH', 3), asset('ZQD', 9, { highlighted: true }), asset('ZQD', 8)] },
    { name: 'YEARN', assets: [asset('WETH', 5), asset('USDC', 4)] },
    { name: 'LIDO', assets: [asset('STETH', 4, { temporarily_disabled: true })] },
  ]);
  expect(groupOpportunities(list)).toMatchObject([
    { currency: 'ETH', apy: 5, temporarily_disabled: true, names: { YEARN: true, LIDO: true, AAVE: true } },
    { currency: 'USDC', apy: 4, temporarily_disabled: false },
  ]);
  expect(getTopOpportunities(list).map(({ currency, name }) => [currency, name])).toEqual([
    ['ETH', 'AAVE'],
    ['USDC', 'YEARN'],
  ]);
});

test.each([
  ['STETH', 'lido', 2],
  ['ETH', 'LIDO', 1],
  ['eth', 'LIDO', 1],
  ['WETH', 'LIDO', 1],
  ['BTC', 'LIDO', 3],
  ['BTC', 'AAVE', undefined],
])('%s in %s finds investment %s: an exact name is preferred', (currency, protocol, id) => {
  const held = [investment(3, 'WBTC'), investment(2, 'STETH'), investment(1, 'ETH')];
  expect(findOffer(held, currency, protocol)?.id).toBe(id);
});

test('removes only the prefixes of wrapped coins', () => {
  expect(['STETH', 'WBTC', 'USDT'].map(removeFirstWord)).toEqual(['ETH', 'BTC', 'USDT']);
});

test('searches names and protocols, and sorts amounts as numbers', () => {
  const held = [
    investment(1, 'STETH', { crypto_amount: '10.5' }),
    investment(2, 'USDC', { crypto_amount: '2' }),
    investment(3, 'USDT', { crypto_amount: '0.75', provider: 'ETHENA' }),
  ];
  expect(searchOffers(held, ' Eth ').map(({ id }) => id)).toEqual([1, 3]);
  const amountOf = ({ crypto_amount }: DefiInvestment) => crypto_amount;
  expect(orderBy(held, amountOf, false).map(({ id }) => id)).toEqual([3, 2, 1]);
  expect(orderBy(held, amountOf, true).map(({ id }) => id)).toEqual([1, 2, 3]);
});

test('each new list of investments adds the yield of one second and what was credited, and never lowers the displayed yields', () => {
  const priceOf = (coin: string) => (coin === 'ETH' ? '1000' : undefined);
  // Each investment earns one coin per second.
  const held = [
    investment(1, 'STETH', { crypto_amount: 31_536_000, apr: 1, profit: '7' }),
    investment(2, 'XYZ', { crypto_amount: 31_536_000, apr: 1, profit: 1 }),
    // A protocol may have several investments in the same coin.
    investment(3, 'STETH', { crypto_amount: 31_536_000, apr: 1, profit: 1 }),
  ];
  const first = accrueProfits({ total: 0 }, held, priceOf);
  expect(first).toEqual({ total: 10_000, LIDO: { 1: 8, 2: 2, 3: 2 } });
  const again = held.map((one) => ({ ...one, profit: 0 }));
  expect(accrueProfits(first, again, priceOf)).toEqual({ total: 12_000, LIDO: { 1: 9, 2: 3, 3: 3 } });
  const credited = held.map((one) => ({ ...one, profit: '20' }));
  expect(accrueProfits(first, credited, priceOf)).toEqual({ total: 42_000, LIDO: { 1: 21, 2: 21, 3: 21 } });
});

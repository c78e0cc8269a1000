import { readNews, readTrade } from './executedModel';

const trade = {
  id: 7,
  amount: 1,
  price: 2,
  date: '',
  maker_user_id: 'me',
  maker_side: 1,
  taker_side: 2,
} as const;

test('a trade has the side of the customer, or of the taker if the customer had no part in it', () => {
  expect(readTrade(trade, 'me', 0).side).toBe(1);
  expect(readTrade(trade, 'somebody', 0).side).toBe(2);
});

test.each([
  ['a filled order', { status: 'executed_completely', pair: 'BTC_USDT', side: 'sell' }, 2],
  ['its pair as a record', { status: 'executed_completely', pair: { code: 'BTC_USDT' }, side: 'buy' }, 1],
  ['another pair', { status: 'executed_completely', pair: 'ETH_USDT', side: 'buy' }, undefined],
  ['an order that waits', { status: 'waiting', pair: 'BTC_USDT', side: 'buy' }, undefined],
])('%s', (_, body, side) => {
  expect(readNews({ topic: 'order_status', body }, 'BTC_USDT')?.side).toBe(side);
});

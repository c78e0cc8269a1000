import { parseExecutedOrder, toExecutedRow } from './executedModel';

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
  expect(toExecutedRow(trade, 'me', 0).side).toBe(1);
  expect(toExecutedRow(trade, 'somebody', 0).side).toBe(2);
});

test.each([
  ['pair sent as a code', { status: 'executed_completely', pair: 'BTC_USDT', side: 'sell' }, 2],
  ['pair sent as an object', { status: 'executed_completely', pair: { code: 'BTC_USDT' }, side: 'buy' }, 1],
  ['ignores another pair', { status: 'executed_completely', pair: 'ETH_USDT', side: 'buy' }, undefined],
  ['ignores an open order', { status: 'waiting', pair: 'BTC_USDT', side: 'buy' }, undefined],
])('reads only executed orders of the pair: %s', (_, body, side) => {
  expect(parseExecutedOrder({ topic: 'order_status', body }, 'BTC_USDT')?.side).toBe(side);
});

import { OrdersTypeEnum } from '@/store/constants/tradeOrders';
import {
  amountValidation,
  calculateOrderResult,
  canPlaceOrder,
  changeOrderFormValue,
  createOrderBody,
  emptyForm,
  fillPercentage,
  type InputType,
  type OrderContext,
  type OrderForm,
  totalAmountValidation,
} from './orderFormModel';

const { LIMIT, MARKET, STOP_LIMIT, TRAILING_STOP } = OrdersTypeEnum;

/** Types each value key by key. */
const fill = (entries: [InputType, string][], type: OrdersTypeEnum = LIMIT) =>
  entries.reduce<OrderForm>(
    (form, [field, text]) =>
      [...text].reduce(
        (typed, _, index) => changeOrderFormValue(typed, text.slice(0, index + 1), field, type),
        form,
      ),
    emptyForm,
  );

test.each<[string, [InputType, string][], OrdersTypeEnum, Partial<OrderForm>]>([
  [
    'price and amount give the total',
    [
      ['unit_price', '10'],
      ['amount', '3'],
    ],
    LIMIT,
    { totalAmount: '30' },
  ],
  [
    'a new total changes the amount, not the price',
    [
      ['unit_price', '10'],
      ['amount', '3'],
      ['total_amount', '60'],
    ],
    LIMIT,
    { amount: '6', unitPrice: '10' },
  ],
  [
    'amount and total give the price',
    [
      ['amount', '2'],
      ['total_amount', '10'],
    ],
    LIMIT,
    { unitPrice: '5' },
  ],
  [
    'total and price give the amount',
    [
      ['total_amount', '100'],
      ['unit_price', '25'],
    ],
    LIMIT,
    { amount: '4' },
  ],
  [
    'total and a price below 1 give the amount',
    [
      ['total_amount', '100'],
      ['unit_price', '0.5'],
    ],
    LIMIT,
    { amount: '200' },
  ],
  [
    'an amount of 0 leaves the price empty',
    [
      ['total_amount', '100'],
      ['amount', '0'],
    ],
    LIMIT,
    { unitPrice: '', totalAmount: '100' },
  ],
  [
    'a tiny price keeps all its decimals',
    [
      ['unit_price', '0.00000001'],
      ['amount', '1'],
    ],
    LIMIT,
    { totalAmount: '0.00000001' },
  ],
  [
    'a market order has only one number and ignores a tapped price',
    [
      ['total_amount', '50'],
      ['unit_price', '3'],
    ],
    MARKET,
    { amount: '50', totalAmount: '50' },
  ],
])('%s', (_, entries, type, expected) => {
  expect(fill(entries, type)).toMatchObject(expected);
});

const context: OrderContext = {
  isBuy: true,
  type: LIMIT,
  available: { base: 2, quote: 1000 },
  minimum: { min_quote_amount: 5, min_base_amount: 0.1 },
};

test('a chosen share of the balance stays the same when the price changes', () => {
  const share = { percent: 50, balance: 1000, type: LIMIT };
  const priced = changeOrderFormValue(emptyForm, '10', 'unit_price', LIMIT);
  const atFive = (form: OrderForm) => changeOrderFormValue(form, '5', 'unit_price', LIMIT);
  const purchase = atFive(fillPercentage(priced, { ...share, isBuy: true }));
  expect(purchase).toMatchObject({ totalAmount: '500', amount: '100', share: { percent: 50 } });
  const sale = atFive(fillPercentage(priced, { ...share, isBuy: false }));
  expect(sale).toMatchObject({ totalAmount: '2500', amount: '500', share: { percent: 50 } });
  expect(changeOrderFormValue(purchase, '60', 'total_amount', LIMIT).share).toBeUndefined();
});

test('a percentage of the balance never determines the price', () => {
  const share = { percent: 100, balance: 1000, isBuy: true, type: LIMIT };
  const shared = fillPercentage(fill([['amount', '2']]), share);
  expect(shared).toMatchObject({ unitPrice: '', amount: '', totalAmount: '1000' });
  const typed = changeOrderFormValue(shared, '2', 'amount', LIMIT);
  expect(typed).toMatchObject({ unitPrice: '', amount: '2', totalAmount: '' });
  const priced = fill([
    ['amount', '2'],
    ['total_amount', '10'],
  ]);
  expect(fillPercentage(priced, share)).toMatchObject({ unitPrice: '5', amount: '200', totalAmount: '1000' });
});

test('100 % of the balance is never more than the balance', () => {
  for (let index = 1; index <= 1_000; index += 1) {
    const quote = Number((index * 7.13172931).toFixed(8));
    const form = fillPercentage(emptyForm, { percent: 100, balance: quote, isBuy: true, type: LIMIT });
    expect(totalAmountValidation(form, { ...context, available: { quote } }).state).toBe('Success');
  }
  const sale = { isBuy: false, type: MARKET };
  const cheap = fillPercentage(emptyForm, { ...sale, percent: 100, balance: '359658909.21903006' });
  const request = { ...sale, pair: 'DOGE_USDT', fillOrKill: false, estimate: 1 };
  expect(createOrderBody(cheap, request)).toMatchObject({ amount: 359658909.21903 });
});

test.each<[string, Partial<OrderForm>, Partial<OrderContext>, string, boolean]>([
  ['a buy within the balance', { unitPrice: '10', amount: '3', totalAmount: '30' }, {}, 'Success', true],
  ['a buy below the minimum', { unitPrice: '1', amount: '3', totalAmount: '3' }, {}, 'Success', false],
  ['unknown minimum', { unitPrice: '1', amount: '3', totalAmount: '3' }, { minimum: null }, 'Success', true],
  ['a buy beyond the balance', { unitPrice: '1', amount: '1001', totalAmount: '1001' }, {}, 'balance', false],
  [
    'a sale beyond the balance',
    { unitPrice: '1', amount: '2.1', totalAmount: '2.1' },
    { isBuy: false },
    'balance',
    false,
  ],
  ['a sale below the minimum', { unitPrice: '1', amount: '0.01' }, { isBuy: false }, 'minimum', false],
  [
    'a stop order without a stop price',
    { unitPrice: '10', amount: '3', totalAmount: '30' },
    { type: STOP_LIMIT },
    'Success',
    false,
  ],
  [
    'a trailing stop with too large a distance',
    { unitPrice: '10', amount: '3', totalAmount: '30', variationDistance: '11' },
    { type: TRAILING_STOP },
    'Success',
    false,
  ],
  [
    'a market order without an estimate',
    { amount: '50', totalAmount: '50' },
    { type: MARKET },
    'Success',
    false,
  ],
])('validates an order: %s', (_, values, change, verdict, canPlace) => {
  const form = { ...emptyForm, ...values };
  const { state, problem } = amountValidation(form, { ...context, ...change });
  expect(problem ?? state).toBe(verdict);
  expect(canPlaceOrder(form, { ...context, ...change }, 0)).toBe(canPlace);
});

const market = {
  estimate: 50,
  fees: { maker: { fee: 0.25 }, taker: { fee: 0.5 } },
  best: { firstBuyPrice: 9, firstSellPrice: 10 },
};
const unread = { firstBuyPrice: 0, firstSellPrice: 0 };

test.each([
  ['a market buy', MARKET, true, { amount: '1000', totalAmount: '1000' }, '0.1', '19.9'],
  ['a market sale', MARKET, false, { amount: '2', totalAmount: '2' }, '0.5', '99.5'],
  ['a buy that waits in the book', LIMIT, true, { unitPrice: '8', amount: '100' }, '0.25', '99.75'],
  ['a buy at the best bid', LIMIT, true, { unitPrice: '9', amount: '100' }, '0.5', '99.5'],
  ['a sale that waits in the book', LIMIT, false, { unitPrice: '11', amount: '100' }, '2.75', '1097.25'],
  ['a sale without an order book', LIMIT, false, { unitPrice: '11', amount: '100' }, '5.5', '1094.5', unread],
])('calculates fee and proceeds of %s', (_, type, isBuy, values, fee, rest, best = market.best) => {
  const form = { ...emptyForm, ...values };
  const result = calculateOrderResult(
    form,
    { isBuy, type },
    { ...market, best, currency: isBuy ? 'BTC' : 'BRL' },
  );
  expect([result.estimatedTaxes.toFixed(), result.amountToReceive.toFixed()]).toEqual([fee, rest]);
});

test.each([
  [LIMIT, true, { type: 1, subtype: 1, unit_price: 25, request_price: 500, fill_or_kill: false }],
  [LIMIT, false, { type: 2, subtype: 1, unit_price: 25, amount: 20, fill_or_kill: false }],
  [MARKET, true, { type: 1, subtype: 2, unit_price: 50, request_price: 500 }],
  [MARKET, false, { type: 2, subtype: 2, unit_price: 50, amount: 20 }],
  [
    STOP_LIMIT,
    true,
    { type: 1, subtype: 3, unit_price: 25, amount: 20, stop_price: 24, fill_or_kill: false },
  ],
  [TRAILING_STOP, false, { type: 2, subtype: 4, unit_price: 25, amount: 20, distance: 3 }],
])('request body for order type %d, buy: %s', (type, isBuy, body) => {
  const form = { unitPrice: '25', amount: '20', totalAmount: '500', stopLoss: '24', variationDistance: '3' };
  const request = { pair: 'BTC_BRL', isBuy, type, fillOrKill: false, estimate: 50 };
  expect(createOrderBody(form, request)).toEqual({ pair: 'BTC_BRL', ...body });
});

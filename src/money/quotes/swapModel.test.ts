import { getQuoteView, getTimeToExpiry, removeExtraDecimals, type SwapQuote } from './swapModel';

const pair = { from_currency: 'ARS', to_currency: 'BTC' };
const rates = {
  buy_rate: '100',
  inverted_buy_rate: '0.01',
  sell_rate: '90',
  inverted_sell_rate: '0.0111',
};

test.each<[Partial<SwapQuote>, object]>([
  [
    {
      ...{ ...pair, action: 'BUY', ...rates },
      amounts: { amount_from: '1000', amount_to: '9.9', fee: '10' },
      amounts_using_alt: { amount_to: '10', fee: '0', fee_alt: '3' },
    },
    {
      ...{ rate: '0.01', inverted_rate: '100', fee: '10', feeUsingAlt: '0', feeCurrency: 'ARS' },
      ...{ amountToReceive: '9.9', amountToReceiveUsingAlt: '10', convertionAmount: '10.00000000' },
    },
  ],
  [
    {
      ...{ from_currency: 'BTC', to_currency: 'ARS', action: 'SELL', ...rates },
      amounts: { amount_from: '2', amount_to: '178', fee: '2' },
    },
    { rate: '90', inverted_rate: '0.0111', feeCurrency: 'ARS', convertionAmount: '180.00000000' },
  ],
  [
    { ...pair, action: 'SWAP', rate: '15', inverted_rate: '0.06', amount_from: '0.01', amount_to: '0.15' },
    { rate: '15', fee: '0', feeCurrency: 'ARS', amountToSend: '0.01', convertionAmount: '0.15000000' },
  ],
])('converts every kind of quote into the same view', (promise, view) => {
  expect(getQuoteView(promise as SwapQuote)).toMatchObject(view);
});

test.each([
  ['12.5', '12.5'],
  ['3.999999999', '3.99999999'],
])('%s is cut to %s', (text, cut) => expect(removeExtraDecimals(text)).toBe(cut));

const now = Date.parse('2026-03-01T12:00:00Z');

test.each([
  ['the date has no time zone, so it is in UTC', '2026-03-01T12:00:20', now, 20],
  ["without server time, the phone's clock is an hour ahead", '2026-03-01T11:00:20Z', undefined, 15],
  ["without server time, the phone's clock is an hour behind", '2026-03-01T13:00:20Z', undefined, 15],
  ["without server time, the phone's clock is right", '2026-03-01T12:00:20.000+00:00', undefined, 20],
])('calculates how long a quote is valid: %s', (_what, end, serverTime, seconds) => {
  jest.useFakeTimers({ now });
  expect(getTimeToExpiry(end, serverTime)).toBe(seconds * 1000);
  jest.useRealTimers();
});

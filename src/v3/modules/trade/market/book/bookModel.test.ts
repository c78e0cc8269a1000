import { calculateSpread, describeLevel, mergeBook, toPlainPrice, unknownOrderBook } from './bookModel';

const level = (price: number, amount = 1) => ({ price, amount, users: [] });
const bids = [level(99), level(98)];
const asks = [level(100.5), level(101)];

test.each([
  [{ bids, asks }, '1,50', '1,49%'],
  [{ bids, asks: [] }, '0,00', '0%'],
  [{ bids: [], asks }, '0,00', '0,00%'],
])('calculates the spread, which is 0 if one side is empty', (book, amount, percentage) => {
  expect(calculateSpread(book, 2)).toEqual({ amount, percentage });
});

test('keeps the newest data of each side, whether from the live feed or from a snapshot', () => {
  const early = mergeBook(unknownOrderBook, { asks }, 20);
  // This snapshot was requested before the live feed sent the sell orders, and arrived after them.
  const complete = mergeBook(early, { bids, asks: [level(105)] }, 10);
  expect(complete).toMatchObject({ bids, asks });
  expect(mergeBook(complete, { asks: [] }, 30)).toMatchObject({ bids, asks: [] });
});

test('a row shows a short amount, while the order form gets the exact price', () => {
  expect(describeLevel(level(1234.5, 2_500_000), { base: 4, quote: 2 })).toEqual({
    price: '1.234,50',
    amount: '2,50M',
  });
  expect(toPlainPrice(1234.5, 2)).toBe('1234.50');
  expect(toPlainPrice(1e-8, 8)).toBe('0.00000001');
});

import { balancesAdapter } from '../core/balances';
import { totalValue, unitPrice } from './tokensModel';

const readTokens = (value: unknown) => balancesAdapter(value)?.tokens ?? [];
const record = (symbol: string, balance_wei: string, decimals: number, USD: string | null, spam = false) => ({
  type: 'erc20',
  data: { symbol, decimals, balance_wei, possible_spam: spam, currency_prices: { USD } },
});

test('calculates the price of one token, and a total without spam and unknown prices', () => {
  const tokens = readTokens([
    record('USDC', '1234500000', 6, '2469'),
    record('GIFT', '900000000000', 6, '1000000', true),
    record('NEW', '5', 0, null),
    record('RICH', '4', 0, '1e60'),
  ]);
  const [usdc, unknown, , spam] = tokens;
  expect(tokens.map(({ symbol }) => symbol)).toEqual(['USDC', 'NEW', 'RICH', 'GIFT']);
  expect(tokens.map(unitPrice)).toEqual(['2.00000000', '', '', '']);
  expect([usdc, unknown, spam].map((token) => token?.totalValue.amount)).toEqual(['2469.00', 'N/A', 'N/A']);
  expect(totalValue(tokens)).toBe('2469');
  expect([totalValue(tokens.slice(1)), totalValue([])]).toEqual(['', '0']);
});

test('keeps every digit of a balance', () => {
  const tokens = readTokens([record('ETH', '1234567890123456789012345678', 18, '0.1')]);
  expect(tokens[0]?.balance.amountFormated).toBe('1234567890.123456789012345678');
});

import {
  findHandleProblem,
  findRecipientProblem,
  findTagTransferProblem,
  getTagCurrencyRows,
} from './tagModel';

test.each([
  ['abc12', 'edit_zelto_tag_introduce_valid_tag'],
  ['Abcdef', 'edit_zelto_tag_introduce_valid_tag'],
  ['a'.repeat(31), 'edit_zelto_tag_introduce_valid_tag'],
  ['abcde..', 'edit_zelto_tag_consecutive_dots'],
  ['1234.56', 'edit_zelto_tag_introduce_one_letter_min'],
  ['abcdef.', 'edit_zelto_tag_cant_start_end_with_dot'],
  ['.abcdef', 'edit_zelto_tag_cant_start_end_with_dot'],
  ['new.tag.1', undefined],
  ['a'.repeat(30), undefined],
])('checks the new handle %s', (handle, problem) => expect(findHandleProblem(handle)).toBe(problem));

test.each([
  ['', undefined],
  ['anasu', 'zelto_tag_select_user_min_length_error'],
  ['anasuarez', 'zelto_tag_select_user_same_tag_error'],
  ['AnaSuarez', undefined],
  ['a'.repeat(31), 'zelto_tag_select_user_max_length_error'],
])('checks recipient "%s"', (text, problem) => expect(findRecipientProblem(text, 'anasuarez')).toBe(problem));

const limits = { min_amount: 100, max_amount: 1000, daily_amount: -1, monthly_amount: -1, annual_amount: -1 };

test.each([
  { amount: '0', problem: undefined },
  { amount: '0.09', problem: { errorKey: 'the_min_amount_send_crypto_is', bound: '0.1' } },
  { amount: '0.1', problem: undefined },
  { amount: '0.5', problem: undefined },
  { amount: '0.50000001', problem: { errorKey: 'no_enough_balance' } },
  { amount: '1.1', problem: { errorKey: 'the_max_amount_send_crypto_is', bound: '1' } },
])('checks a transfer of $amount coins: balance 0.5, price 1000', ({ amount, problem }) =>
  expect(findTagTransferProblem({ amount, balance: '0.5', limits, rate: '1000' })).toEqual(problem),
);

test('checks only the balance if the price or the limits are missing', () => {
  const all = { amount: '0.01', balance: '0.5', limits, rate: undefined };
  const unlimited = { ...limits, min_amount: -1, max_amount: -1 };
  expect(findTagTransferProblem(all)).toBeUndefined();
  expect(findTagTransferProblem({ ...all, limits: unlimited, rate: '1' })).toBeUndefined();
});

test('lists worthless balances last, and leaves out currencies without a balance', () => {
  const rate = (ticker: string, price: string) => ({
    ticker,
    buy_rate: price,
    sell_rate: price,
    variation: '0',
  });
  const rows = getTagCurrencyRows({
    tickers: ['ETH', 'BTC', 'USDT', 'ARS', 'DAI'],
    balances: [
      { currency: 'BTC', amount: '0.5' },
      { currency: 'ETH', amount: '0' },
      { currency: 'ARS', amount: '10' },
      { currency: 'USDT', amount: '25' },
    ],
    rates: [rate('BTC_ARS', '1000'), { ...rate('USDT_ARS', '1'), buy_rate: '' }],
    localCurrency: 'ARS',
    localRate: rate('ARS_ARS', '1'),
  });
  expect(rows.map(({ currency, worth, isEmpty }) => [currency, worth, isEmpty])).toEqual([
    ['BTC', '500.00', false],
    ['USDT', undefined, false],
    ['ARS', '10.00', false],
    ['ETH', undefined, true],
  ]);
});

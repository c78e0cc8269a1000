import {
  buildDefiRequest,
  calculateWithdrawal,
  estimateYearlyYield,
  isAmountValid,
  validateAmount,
} from './amountModel';

const opportunity = { limits: { min_invest: 10, max_invest: 1000 } };
const open = { limits: { min_invest: 10 } };
const held = { limits: { max_decrease: 90 } };

test.each([
  ['a first deposit under the minimum', true, '5', '50', undefined, opportunity, ['the_min_amount_is']],
  ['a deposit above the wallet balance', true, '60', '50', undefined, opportunity, ['no_enough_balance']],
  [
    'a deposit above the maximum and the wallet balance',
    true,
    '2000',
    '50',
    undefined,
    opportunity,
    ['the_max_amount_is', 'no_enough_balance'],
  ],
  ['a deposit below the minimum, without maximum', true, '5', '50', undefined, open, ['the_min_amount_is']],
  ['a further deposit below the minimum', true, '5', '200', held, open, []],
  [
    'a further deposit above its own maximum',
    true,
    '60',
    '200',
    { limits: { max_increase: 50 } },
    opportunity,
    ['the_max_amount_is'],
  ],
  [
    'a withdrawal that leaves less than the minimum',
    false,
    '95',
    '100.00000000',
    held,
    open,
    ['the_min_investment_required'],
  ],
  [
    'a partial withdrawal from an investment no larger than the minimum',
    false,
    '5',
    '10.00000000',
    { limits: { max_decrease: 0 } },
    open,
    ['the_min_investment_required'],
  ],
  ['a partial withdrawal without limits', false, '95', '100.00000000', {}, open, []],
  ['a withdrawal of everything', false, '100', '100.00000000', held, open, []],
])('validates the amount: %s', (_what, isCashin, amount, balance, investment, offer, problems) => {
  const question = { isCashin, amount, balance, investment, opportunity: offer };
  expect(validateAmount(question).map(({ messageKey }) => messageKey)).toEqual(problems);
  expect(isAmountValid(question)).toBe(problems.length === 0);
});

test.each(['', '0', '-5', '1,2', 'Infinity'])('does not accept "%s" as an amount', (amount) => {
  expect(isAmountValid({ isCashin: true, amount, balance: '100', opportunity })).toBe(false);
});

const investment = { id: 42, crypto_amount: '0.5', carry_fee: '0.3' };
const place = { crypto: 'STETH', protocol: 'Lido', amount: '0.1', balance: '0.50000000' };

test.each([
  ['a first deposit', { isCashin: true }, { currency: 'ETH', provider: 'LIDO', crypto_amount: 0.1 }],
  ['a further deposit', { isCashin: true, investment }, { investment: '42', crypto_amount: 0.1 }],
  [
    'a partial withdrawal, less the fee',
    { isCashin: false, investment },
    { investment: '42', crypto_amount: 0.0997, complete_withdrawal: false },
  ],
  [
    'a withdrawal of as much as there is, typed with fewer decimals',
    { isCashin: false, investment, amount: '0.5' },
    { investment: '42', crypto_amount: 0.4985, complete_withdrawal: false },
  ],
  [
    'a full withdrawal, with the yields added since the amount was taken over',
    { isCashin: false, investment: { ...investment, crypto_amount: '1' }, amount: '0.50000000' },
    { investment: '42', crypto_amount: 0.997, complete_withdrawal: true },
  ],
  ['a withdrawal without an investment, which gets none', { isCashin: false }, undefined],
])('builds the request body for %s', (_what, order, body) => {
  expect(buildDefiRequest({ ...place, ...order })?.body).toEqual(body);
});

test.each([
  ['0.1', false],
  ['0.5', true],
  ['0.50000000', false],
])('withdrawing %s of 0.5 is too much if only 0.3 is left: %s', (amount, isTooMuch) => {
  const left = { ...investment, crypto_amount: '0.3' };
  expect(
    calculateWithdrawal({ coin: 'DAI', amount, balance: '0.50000000', investment: left }).isTooMuch,
  ).toBe(isTooMuch);
});

test('the estimate for a year is the yield less the service fee', () => {
  expect(estimateYearlyYield('200', { apy: '5', fees: { service: '0.5' } }).toString()).toBe('9');
});

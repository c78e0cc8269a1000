import { canContinue, estimateYear, requestOf, validateAmount, withdrawalOf } from './amountModel';

const opportunity = { limits: { min_invest: 10, max_invest: 1000 } };
const open = { limits: { min_invest: 10 } };
const held = { limits: { max_decrease: 90 } };

test.each([
  ['a first deposit under the minimum', true, '5', '50', undefined, opportunity, ['the_min_amount_is']],
  ['more than the wallet has', true, '60', '50', undefined, opportunity, ['no_enough_balance']],
  [
    'too much in both ways',
    true,
    '2000',
    '50',
    undefined,
    opportunity,
    ['the_max_amount_is', 'no_enough_balance'],
  ],
  ['less than a protocol without a maximum takes', true, '5', '50', undefined, open, ['the_min_amount_is']],
  ['a little more', true, '5', '200', held, open, []],
  [
    'a withdrawal that leaves too little',
    false,
    '95',
    '100.00000000',
    held,
    open,
    ['the_min_investment_required'],
  ],
  [
    'a part of no more than the minimum',
    false,
    '5',
    '10.00000000',
    { limits: { max_decrease: 0 } },
    open,
    ['the_min_investment_required'],
  ],
  ['a part of what has no limit', false, '95', '100.00000000', {}, open, []],
  ['a withdrawal of everything', false, '100', '100.00000000', held, open, []],
])('validates the amount: %s', (_what, isCashin, amount, balance, investment, offer, problems) => {
  const question = { isCashin, amount, balance, investment, opportunity: offer };
  expect(validateAmount(question).map(({ messageKey }) => messageKey)).toEqual(problems);
  expect(canContinue(question)).toBe(problems.length === 0);
});

test.each(['', '0', '-5', '1,2', 'Infinity'])('does not accept "%s" as an amount', (amount) => {
  expect(canContinue({ isCashin: true, amount, balance: '100', opportunity })).toBe(false);
});

const investment = { id: 42, crypto_amount: '0.5', carry_fee: '0.3' };
const place = { crypto: 'STETH', protocol: 'Lido', amount: '0.1', balance: '0.50000000' };

test.each([
  ['a first deposit', { isCashin: true }, { currency: 'ETH', provider: 'LIDO', crypto_amount: 0.1 }],
  ['an increase', { isCashin: true, investment }, { investment: '42', crypto_amount: 0.1 }],
  [
    'a part, less the fee',
    { isCashin: false, investment },
    { investment: '42', crypto_amount: 0.0997, complete_withdrawal: false },
  ],
  [
    'everything',
    { isCashin: false, investment, amount: '0.5' },
    { investment: '42', crypto_amount: 0.4985, complete_withdrawal: true },
  ],
  [
    'everything, with what has come to it since',
    { isCashin: false, investment: { ...investment, crypto_amount: '1' }, amount: '0.5' },
    { investment: '42', crypto_amount: 0.997, complete_withdrawal: true },
  ],
  ['a withdrawal from nothing', { isCashin: false }, undefined],
])('builds the request body for %s', (_what, order, body) => {
  expect(requestOf({ ...place, ...order })?.body).toEqual(body);
});

test.each([
  ['0.1', false],
  ['0.4', true],
  ['0.5', false],
])('withdrawing %s of 0.5 is too much if only 0.3 is left: %s', (amount, isTooMuch) => {
  const left = { ...investment, crypto_amount: '0.3' };
  expect(withdrawalOf({ amount, balance: '0.50000000', investment: left }).isTooMuch).toBe(isTooMuch);
});

test('the estimate for a year is the yield less the service fee', () => {
  expect(estimateYear('200', { apy: '5', fees: { service: '0.5' } }).toString()).toBe('9');
});

import {
  composeValidators,
  requiredInput,
  validateBankAccountNumber,
  validateCBU,
  validateCEP,
  validateZeltoCardPinLength,
} from './formValidators';

const error = 'fails';
const none = undefined;

test('collects the errors of a field in order', () => {
  expect(composeValidators(['first', undefined, '', 'second'])).toEqual(['first', 'second']);
});

test("undefined, null, an empty text, 0 and false count as empty; a space doesn't", () => {
  const results = [undefined, null, '', 0, false, ' ', '0', []].map((value) => requiredInput(value, error));
  expect(results).toEqual([error, error, error, error, error, none, none, none]);
});

test.each<[string, (value: string, error: string) => string | undefined, string, string]>([
  ['CEP', validateCEP, '12345678', '12345-678'],
  ['CBU', validateCBU, '1'.repeat(22), '1'.repeat(21)],
  ['card PIN', validateZeltoCardPinLength, '1234', ''],
  [
    'Mexican account',
    (...given) => validateBankAccountNumber('MX', ...given),
    '1'.repeat(18),
    '1'.repeat(17),
  ],
  ['Brazilian account', (...given) => validateBankAccountNumber('BR', ...given), '12345', '1234'],
])('%s: accepts a valid value and refuses an invalid one', (_name, validate, good, bad) => {
  expect([validate(good, error), validate(bad, error)]).toEqual([none, error]);
});

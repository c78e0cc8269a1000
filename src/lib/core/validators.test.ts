import {
  composeValidators,
  idNumberValidator,
  maxValue,
  minLength,
  minValue,
  requiredInput,
  validateBankAccountNumber,
  validateBirthdate,
  validateCBU,
  validateCEP,
  validateCPFOrCNPJ,
  validateCURP,
  validateCuit,
  validateDate,
  validateIdNumberFromType,
  validateNumber,
  validateZeltoCardPinLength,
} from './validators';

const error = 'fails';
const none = undefined;

// Null: the gateway has no such limit. Undefined or NaN: the gateway is unknown.
test.each<[unknown, unknown, unknown, unknown]>([
  [10, 9.99, error, none],
  [10, '10', none, none],
  [10, '0', error, none],
  [10, 0, none, none],
  [10, '', none, none],
  [10, 10.01, none, error],
  ['0.3', 0.1 + 0.2, none, error],
  [0, 5, none, none],
  [-1, 5, none, none],
  [null, 5, none, none],
  [undefined, 5, error, error],
  [Number.NaN, 5, error, error],
  [Number.POSITIVE_INFINITY, 5, error, none],
])('limit %s, amount %s: minValue gives %s, maxValue %s', (bound, value, belowMinimum, aboveMaximum) => {
  expect([minValue(bound, value, error), maxValue(bound, value, error)]).toEqual([
    belowMinimum,
    aboveMaximum,
  ]);
});

test('collects the errors of a field in order', () => {
  expect(composeValidators(['first', undefined, '', 'second'])).toEqual(['first', 'second']);
});

test("undefined, null, an empty text, 0 and false count as empty; a space doesn't", () => {
  const results = [undefined, null, '', 0, false, ' ', '0', []].map((value) => requiredInput(value, error));
  expect(results).toEqual([error, error, error, error, error, none, none, none]);
  expect([minLength('', 3, error), minLength('ab', 3, error)]).toEqual([none, error]);
});

test.each<[string, (value: string, error: string) => string | undefined, string, string]>([
  ['CUIT', validateCuit, '20123456786', '20123456785'],
  ['CUIT with the check digit 0', validateCuit, '20000000060', '2000000006'],
  ['CUIT, digits only', validateCuit, '20123456786', '2012345678x'],
  ['CEP', validateCEP, '12345678', '12345-678'],
  ['CPF', validateCPFOrCNPJ, '123.456.789-01', '123.456.789-0'],
  ['CURP', validateCURP, 'GODE561231HDFRRN09', 'XGODE561231HDFRRN09'],
  ['CBU', validateCBU, '1'.repeat(22), '1'.repeat(21)],
  ['number', validateNumber, '', '1.5'],
  ['card PIN', validateZeltoCardPinLength, '1234', ''],
  ['date', validateDate, '29/02/2024', '29/02/2023'],
  ['birthday', (value, fails) => validateBirthdate(value, fails, fails), '28 / 02 / 1990', '31 / 02 / 1990'],
  ['year of birth', (value, fails) => validateBirthdate(value, fails, fails), '01/01/1926', '01/01/1026'],
  [
    'Mexican account',
    (...given) => validateBankAccountNumber('MX', ...given),
    '1'.repeat(18),
    '1'.repeat(17),
  ],
  ['Brazilian account', (...given) => validateBankAccountNumber('BR', ...given), '12345', '1234'],
  ['DNI', (...given) => idNumberValidator('AR', ...given), '1234567', '123456789'],
  ['Uruguayan ID', (...given) => idNumberValidator('UY', ...given), '12345678', '1234567'],
  ['CNPJ', (...given) => validateIdNumberFromType('CNPJ', ...given), '12.345.678/0001-95', '12345'],
])('%s: accepts a valid value and refuses an invalid one', (_name, validate, good, bad) => {
  expect([validate(good, error), validate(bad, error)]).toEqual([none, error]);
});

test('accepts any number if the document or the country has no rule', () => {
  expect([idNumberValidator('ES', 'x', error), validateIdNumberFromType(null, 'x', error)]).toEqual([
    none,
    none,
  ]);
});

import {
  getCuitFormatted,
  idNumberValidator,
  isValidCpfOrCpnj,
  validateCPFOrCNPJ,
  validateCURP,
  validateCuit,
} from './identityNumbers';

const error = 'fails';
const none = undefined;

test.each<[string, (value: string, error: string) => string | undefined, string, string]>([
  ['CUIT', validateCuit, '20123456786', '20123456785'],
  ['CUIT with the check digit 0', validateCuit, '20000000060', '2000000006'],
  ['CUIT, digits only', validateCuit, '20123456786', '2012345678x'],
  ['CPF', validateCPFOrCNPJ, '123.456.789-01', '123.456.789-0'],
  ['CURP', validateCURP, 'GODE561231HDFRRN09', 'XGODE561231HDFRRN09'],
  ['DNI', (...given) => idNumberValidator('AR', ...given), '1234567', '123456789'],
  ['Uruguayan ID', (...given) => idNumberValidator('UY', ...given), '12345678', '1234567'],
])('%s: accepts a valid value and refuses an invalid one', (_name, validate, good, bad) => {
  expect([validate(good, error), validate(bad, error)]).toEqual([none, error]);
});

test('accepts any number if the country has no rule', () => {
  expect(idNumberValidator('ES', 'x', error)).toBe(none);
});

test('the validator of forms returns true or false', () => {
  expect([isValidCpfOrCpnj('123.456.789-01'), isValidCpfOrCpnj('12')]).toEqual([true, false]);
});

test('formats tax numbers', () => {
  expect(['20123456786', '2012'].map(getCuitFormatted)).toEqual(['20-12345678-6', '2012']);
});

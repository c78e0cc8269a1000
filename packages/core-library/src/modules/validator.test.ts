import { validator } from '../index.ts';

const fails = 'fails';

beforeEach(() => jest.useFakeTimers({ now: new Date(2026, 5, 15, 12) }));
afterEach(() => jest.useRealTimers());

test.each<[string, validator.Validator, string[], string[]]>([
  ['CI', validator.validateCI, ['12345672'], ['12345673', '1234567']],
  ['CURP', validator.validateCURP, ['GODE561231HDFRRN09'], ['GODE561331HDFRRN09', 'gode561231hdfrrn09']],
  ['RFC', validator.validateRFC, ['GODE561231GR8', 'GODE-561231-GR8'], ['GODE561331GR8']],
  ['NIF', validator.validateNIF, ['12345678z'], ['12345678I']],
  ['CPF or CNPJ', validator.validateCPFOrCNPJ, ['12345678901', '12.345.678/0001-95'], ['1234567890']],
  ['CUIL', validator.validateCUIL, ['20-12345678-3'], ['20123456783']],
  [
    'e-mail',
    validator.validateEmail,
    [' ana.paz@mail.com ', 'a@[10.0.0.1]'],
    ['ana@mail', 'a b@mail.com', ''],
  ],
  ['phone', validator.validatePhoneNumber, ['+54 11 5555-1234', '5551234 ext. 12'], ['55512']],
  ['date', validator.validateDate, ['31 / 02 / 2020'], ['32/01/2020', '1/1/2020']],
  ['expiry date', validator.validateExpiration, ['16/06/2026', 'soon'], ['15/06/2026']],
  ['card', validator.validateCreditCardNumber, ['4111111111111111', '36227206271667'], ['411111111111111']],
  ['BTC', validator.validateBTCAddress, ['1BoatSLRHtKNngkdXEeobR76b53LETtpyT'], ['1Boat0', '']],
  [
    'password length',
    validator.validatePasswordLength,
    ['12345678'],
    ['1234567', undefined as unknown as string],
  ],
])('%s: valid values pass, and others return the error', (_name, validate, good, bad) => {
  expect(good.map((value) => validate(value, fails))).toEqual(good.map(() => undefined));
  expect(bad.map((value) => validate(value, fails))).toEqual(bad.map(() => fails));
});

test.each([
  ['15/06/2008', undefined],
  ['16/06/2008', 'underage'],
  ['16/06/2090', 'underage'],
  ['1/6/1990', 'format'],
])('the birth date %s gives the error %s', (birthdate, error) => {
  expect(validator.validateBirthdate(birthdate, 'underage', 'format')).toBe(error);
});

test.each([
  ['4', '04', '04'],
  ['45', '31', '31'],
  ['12/13', '12/12', '12/12'],
  ['01/01/1990', '01/01/1990', '01/01/1990'],
  ['01/01/2090', '01/01', '01/01/2090'],
])('typing %s gives %s in a birth date and %s in an expiry date', (text, birth, expiration) => {
  expect([validator.dateValidation(text), validator.expirationValidation(text)]).toEqual([birth, expiration]);
});

test('a minimum is compared with the number at the start of a text', () => {
  const results = ['12abc', 'abc', '', '9.99'].map((value) => validator.minValue(10, value, fails));
  expect(results).toEqual([undefined, fails, undefined, fails]);
});

test('an identity number is checked by the rule of its document or country, and accepted if no rule exists', () => {
  expect(validator.validateIdNumberFromType('CUIL', '20-12345678-3', fails)).toBe(fails);
  expect(validator.idNumberValidator('CO', '12345', fails)).toBe(fails);
  expect(validator.idNumberValidator('PE', '1', fails)).toBeUndefined();
  expect(validator.idNumberValidationByCountry('UY', '12345673')).toBe(true);
});

test("a photo's size is checked before its file type", () => {
  const photo = { path: '/tmp/my.card/photo.jpeg', size: 3 * 1024 * 1024 };
  const check = (megabytes: number, extensions: string[], sizeError?: string) =>
    validator.validatePhoto(photo, megabytes, extensions, fails, sizeError);
  expect([check(2, [], 'large'), check(2, ['JPEG']), check(4, ['PNG']), check(4, ['JPEG'])]).toEqual([
    'large',
    fails,
    fails,
    undefined,
  ]);
});

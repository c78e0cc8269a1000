import { layOut, maskOf, pixKeyForQuery, pixKeyOf, pixTypesConfig, readPixKey } from './pixKeys';

test.each([
  ['a typed phone, encoded already', pixKeyOf('PHONE', '11987654321'), '%2B5511987654321'],
  ['a phone from a QR code', '+5511987654321', '%2B5511987654321'],
  ['an e-mail with a plus sign', pixKeyOf('EMAIL', 'ana+pix@zelto.test'), 'ana%2Bpix@zelto.test'],
  ['a text that would change the query', 'a&key=b#c', 'a%26key%3Db%23c'],
  ['a text that looks encoded', '%2Bx', '%252Bx'],
])('%s reaches the query once encoded', (_what, key, sent) => {
  expect(pixKeyForQuery(key)).toBe(sent);
});

test.each([
  ['CPF', '123.456.789-09', '12345678909', '123.456.789-09', true],
  ['CPF', ' 30.717.654/0001-21 ', '30717654000121', '30.717.654/0001-21', true],
  ['CPF', '123.456.789-0999', '1234567890999', '12.345.678/9099-9', false],
  ['CPF', '5511987654321999', '5511987654321999', '55.119.876/5432-1999', false],
  ['CPF', 'CPF 123.456.789-09', 'CPF 123.456.789-09', 'CPF 123.456.789-09', false],
  ['PHONE', '5', '5', '+55 (5', false],
  ['PHONE', '+55 (5', '5', '+55 (5', false],
  ['PHONE', '+55 (', '', '', false],
  ['PHONE', '+55 (11) 98765-4321', '11987654321', '+55 (11) 98765-4321', true],
  ['PHONE', '5511987654321', '11987654321', '+55 (11) 98765-4321', true],
  // Santa Maria has 55 for its area.
  ['PHONE', '55987654321', '55987654321', '+55 (55) 98765-4321', true],
  ['PHONE', '+54 9 11 5555-1234', '+54 9 11 5555-1234', '+54 9 11 5555-1234', false],
  ['PHONE', '119876543210', '119876543210', '+55 (11) 98765-43210', false],
  ['EMAIL', ' ana@zelto.test\n', 'ana@zelto.test', undefined, true],
] as const)('as %s "%s" is %s', (type, text, key, shown, isValid) => {
  expect(readPixKey(type, text)).toBe(key);
  const mask = maskOf(type, key);
  expect(mask && layOut(mask, key)).toBe(shown);
  expect(pixTypesConfig[type].isValid(key)).toBe(isValid);
});

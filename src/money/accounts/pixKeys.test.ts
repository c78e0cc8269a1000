import {
  cleanPixKeyInput,
  detectPixType,
  encodePixKeyForQuery,
  formatPixKey,
  formatWithMask,
  getPixMask,
  pixTypesConfig,
  prepareSavedPixKey,
  prepareTypedPixKey,
} from './pixKeys';

test.each([
  [
    'a typed phone number, which is already encoded',
    prepareTypedPixKey('PHONE', '11987654321'),
    '%2B5511987654321',
  ],
  ['a saved phone', prepareSavedPixKey('11987654321'), '%2B5511987654321'],
  ['a copied e-mail', prepareTypedPixKey('EMAIL', 'Ana@Zelto.test'), 'ana@zelto.test'],
  ['a saved CPF', prepareSavedPixKey('12345678909'), '12345678909'],
  ['a saved phone that could be a CPF', prepareSavedPixKey('11987654374', '12345678909'), '%2B5511987654374'],
  ['a CPF that looks like a phone', prepareSavedPixKey('11987654374', '11987654374'), '11987654374'],
  ['a phone from a QR code', '+5511987654321', '%2B5511987654321'],
  ['an e-mail with a plus sign', prepareTypedPixKey('EMAIL', 'ana+pix@zelto.test'), 'ana%2Bpix@zelto.test'],
  ['a text that would change the query', 'a&key=b#c', 'a%26key%3Db%23c'],
  ['a text that looks encoded', '%2Bx', '%252Bx'],
])('%s is encoded once in the query', (_what, key, sent) => {
  expect(encodePixKeyForQuery(key)).toBe(sent);
});

test.each([
  ['CPF', '123.456.789-09', '12345678909', '123.456.789-09', true],
  // As copied from phones and web pages, with invisible characters and a non-breaking hyphen.
  ['CPF', '\u202A123.456.789\u201109\u202C', '12345678909', '123.456.789-09', true],
  ['CPF', ' 11.222.333/0001-81 ', '11222333000181', '11.222.333/0001-81', true],
  ['CPF', '12.abc.345/01de-35', '12ABC34501DE35', '12ABC34501DE35', true],
  ['CPF', '12.ABC.345/01DE-36', '12.ABC.345/01DE-36', '12.ABC.345/01DE-36', false],
  ['CPF', '123.456.789-0999', '1234567890999', '12.345.678/9099-9', false],
  ['CPF', '5511987654321999', '5511987654321999', '55.119.876/5432-1999', false],
  ['CPF', 'CPF 123.456.789-09', 'CPF 123.456.789-09', 'CPF 123.456.789-09', false],
  ['CPF', '123.456.789-01', '12345678901', '123.456.789-01', false],
  ['CPF', '11222333000182', '11222333000182', '11.222.333/0001-82', false],
  // Without its hyphen and brackets, a phone number can be a stranger's CPF.
  ['CPF', '(11) 98765-4321', '(11) 98765-4321', '(11) 98765-4321', false],
  ['CPF', '11 98765-4321', '11 98765-4321', '11 98765-4321', false],
  ['PHONE', '123.456.789-09', '123.456.789-09', '123.456.789-09', false],
  ['PHONE', '12345678909', '12345678909', '+55 (12) 34567-8909', false],
  ['PHONE', '1134567890', '1134567890', '+55 (11) 34567-890', true],
  ['PHONE', '5', '5', '+55 (5', false],
  ['PHONE', '+55 (5', '5', '+55 (5', false],
  ['PHONE', '+55 (', '', '', false],
  ['PHONE', '+55 (11) 98765-4321', '11987654321', '+55 (11) 98765-4321', true],
  ['PHONE', '5511987654321', '11987654321', '+55 (11) 98765-4321', true],
  // 55 is also the area code of Santa Maria.
  ['PHONE', '55987654321', '55987654321', '+55 (55) 98765-4321', true],
  ['PHONE', '+54 9 11 5555-1234', '+54 9 11 5555-1234', '+54 9 11 5555-1234', false],
  ['PHONE', '119876543210', '119876543210', '+55 (11) 98765-43210', false],
  ['EMAIL', ' ana@zelto.test\n', 'ana@zelto.test', undefined, true],
] as const)('reads the %s "%s" as the key "%s"', (type, text, key, shown, isValid) => {
  expect(cleanPixKeyInput(type, text)).toBe(key);
  const mask = getPixMask(type, key);
  expect(mask && formatWithMask(mask, key)).toBe(shown);
  expect(pixTypesConfig[type].isValid(key)).toBe(isValid);
});

test.each([
  ['(11) 98765-4321', 'PHONE'],
  ['+55 11 3456-7890', 'PHONE'],
  ['123.456.789-09', 'CPF'],
  ['11.222.333/0001-81', 'CPF'],
  ['12.ABC.345/01DE-35', 'CPF'],
  ['ana@zelto.test', 'EMAIL'],
  ['123e4567-e89b-12d3-a456-426614174000', 'RANDOM_KEY'],
  ['11987654321', undefined],
  ['123 456 789 09', undefined],
])('recognises "%s" as %s', (text, type) => {
  expect(detectPixType(text)).toBe(type);
});

test.each([
  ['%2B5511987654321', undefined, '+55 (11) 98765-4321'],
  ['+551134567890', undefined, '+55 (11) 3456-7890'],
  ['11987654321', 'PHONE', '+55 (11) 98765-4321'],
  ['12345678909', undefined, '123.456.789-09'],
  ['11222333000181', 'CNPJ', '11.222.333/0001-81'],
  ['12ABC34501DE35', undefined, '12.ABC.345/01DE-35'],
  ['ana+pix@zelto.test', 'EMAIL', 'ana+pix@zelto.test'],
])('formats the key %s of the kind %s as %s', (key, kind, written) => {
  expect(formatPixKey(key, kind)).toBe(written);
});

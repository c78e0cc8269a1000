import { layOut, maskOf, pixKeyForQuery, pixKeyOf, readMasked, readPasted } from './pixKeys';

const cpfMask = maskOf('CPF', '') ?? '';
const phoneMask = maskOf('PHONE', '') ?? '';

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
  [cpfMask, '123.456.789-09', '12345678909'],
  [cpfMask, '123.456.789-0999', '12345678909'],
  [phoneMask, '5', '5'],
  [phoneMask, '+55 (5', '5'],
  [phoneMask, '+55 (', ''],
  [phoneMask, '+55 (11) 98765-4321', '11987654321'],
])('in %s "%s" is %s', (mask, text, digits) => {
  expect(readMasked(mask, text)).toBe(digits);
});

test('the digits stand where people write them', () => {
  expect(layOut(cpfMask, '1234')).toBe('123.4');
  expect(layOut(phoneMask, '11987654321')).toBe('+55 (11) 98765-4321');
  const company = readPasted('CPF', ' 12.345.678/0001-95 ');
  expect(layOut(maskOf('CPF', company) ?? '', company)).toBe('12.345.678/0001-95');
  expect(readPasted('PHONE', '+55 11 98765-4321')).toBe('11987654321');
});

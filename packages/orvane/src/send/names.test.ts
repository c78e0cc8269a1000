import { isDomainName, isValidAddress } from './names';

test.each([
  ['0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed', true],
  ['0xfB6916095ca1df60bB79Ce92cE3Ea74c37c5d359', true],
  ['0x52908400098527886E0F7030069857D2E4169EE7', true],
  ['0xde709f2102306220921060314715629080e2fb77', true],
  ['0x5aaeb6053F3E94C9b9A09f33669435E7Ef1BeAed', false],
  ['0x0000000000000000000000000000000000000000', false],
  ['0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAe', false],
  ['', false],
])('the address "%s" is valid: %s', (text, isValid) => expect(isValidAddress(text)).toBe(isValid));

test('recognises only well-formed names with a supported ending', () => {
  const texts = ['ana.eth', 'pay.ana.eth', 'bruna.crypto', 'ana', '.eth', 'a na.eth', 'ana.example'];
  expect(texts.filter(isDomainName)).toEqual(['ana.eth', 'pay.ana.eth', 'bruna.crypto']);
});

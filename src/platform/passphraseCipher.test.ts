import { decryptText, encryptText } from './passphraseCipher';

const credentials = '{"username":"ana@zelto.example","password":"ñandú €"}';

test('decrypts a text that openssl encrypted', () => {
  // openssl enc -aes-256-cbc -md md5 -a -A -pass pass:123456
  const written =
    'U2FsdGVkX19DdRQW1k5AccQbnBmlSM/HePpcehDR/AHG28lvWwJDexLNc5TN3VmmdsCB7CweMHRXFI1WomZ/QruiZn9jzy3yVPXSquw8/IA=';
  expect(decryptText(written, '123456')).toBe(credentials);
});

test("encrypts differently each time, and returns null for a text that can't be decrypted", () => {
  const cipherText = encryptText(credentials, '123456');
  expect(decryptText(cipherText, '123456')).toBe(credentials);
  expect(encryptText(credentials, '123456')).not.toBe(cipherText);
  expect(decryptText(cipherText, '654321')).toBeNull();
  for (const damaged of ['', 'plain text', cipherText.slice(0, 40)]) {
    expect(decryptText(damaged, '123456')).toBeNull();
  }
});

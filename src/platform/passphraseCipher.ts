import { concatBytes, randomBytes } from '@noble/ciphers/utils.js';
import { md5 } from '@noble/hashes/legacy.js';
import { aes } from './aes';

const MARK = new TextEncoder().encode('Salted__');
const SALT_LENGTH = 8;
const KEY_LENGTH = 32;
const IV_LENGTH = 16;

/**
 * Derives the key like `openssl enc -md md5`, because the texts that devices have stored are encrypted that
 * way.
 */
function derive(passphrase: string, salt: Uint8Array) {
  const secret = new TextEncoder().encode(passphrase);
  let block = new Uint8Array();
  let derived = new Uint8Array();
  while (derived.length < KEY_LENGTH + IV_LENGTH) {
    block = md5(concatBytes(block, secret, salt)) as typeof block;
    derived = concatBytes(derived, block) as typeof derived;
  }
  return { key: derived.subarray(0, KEY_LENGTH), iv: derived.subarray(KEY_LENGTH, KEY_LENGTH + IV_LENGTH) };
}

/** The same text never gives the same cipher text twice. */
export function encryptText(text: string, passphrase: string): string {
  const salt = randomBytes(SALT_LENGTH);
  const { key, iv } = derive(passphrase, salt);
  return aes.toBase64(concatBytes(MARK, salt, aes.encrypt(key, iv, new TextEncoder().encode(text))));
}

/** Returns null if the passphrase is wrong or the text is damaged: the two can't be told apart. */
export function decryptText(cipherText: string, passphrase: string): string | null {
  try {
    const bytes = aes.fromBase64(cipherText);
    if (MARK.some((byte, index) => bytes[index] !== byte)) return null;
    const salt = bytes.subarray(MARK.length, MARK.length + SALT_LENGTH);
    const { key, iv } = derive(passphrase, salt);
    const plain = aes.decrypt(key, iv, bytes.subarray(MARK.length + SALT_LENGTH));
    return new TextDecoder('utf-8', { fatal: true }).decode(plain);
  } catch {
    return null;
  }
}

import { concatBytes, randomBytes } from '@noble/ciphers/utils.js';
import { md5 } from '@noble/hashes/legacy.js';
import { aes } from './aes';

/** OpenSSL begins its encrypted files with this text, which is followed by the salt. */
const HEADER = new TextEncoder().encode('Salted__');
const SALT_LENGTH = 8;
const KEY_LENGTH = 32;
const IV_LENGTH = 16;

/**
 * Derives the key and the initialisation vector like `openssl enc -md md5`, because the texts that devices
 * have stored are encrypted that way.
 */
function deriveKeyAndIv(passphrase: string, salt: Uint8Array) {
  const secret = new TextEncoder().encode(passphrase);
  let block: Uint8Array = new Uint8Array();
  let derived: Uint8Array = new Uint8Array();
  while (derived.length < KEY_LENGTH + IV_LENGTH) {
    block = md5(concatBytes(block, secret, salt));
    derived = concatBytes(derived, block);
  }
  return { key: derived.subarray(0, KEY_LENGTH), iv: derived.subarray(KEY_LENGTH, KEY_LENGTH + IV_LENGTH) };
}

/** The same text never gives the same cipher text twice. */
export function encryptText(text: string, passphrase: string): string {
  const salt = randomBytes(SALT_LENGTH);
  const { key, iv } = deriveKeyAndIv(passphrase, salt);
  const encrypted = aes.encrypt(key, iv, new TextEncoder().encode(text));
  return aes.toBase64(concatBytes(HEADER, salt, encrypted));
}

/** Returns null if the passphrase is wrong or the text is damaged: the two can't be told apart. */
export function decryptText(cipherText: string, passphrase: string): string | null {
  try {
    const bytes = aes.fromBase64(cipherText);
    if (HEADER.some((byte, index) => bytes[index] !== byte)) return null;
    const saltEnd = HEADER.length + SALT_LENGTH;
    const salt = bytes.subarray(HEADER.length, saltEnd);
    const encrypted = bytes.subarray(saltEnd);
    const { key, iv } = deriveKeyAndIv(passphrase, salt);
    const decrypted = aes.decrypt(key, iv, encrypted);
    return new TextDecoder('utf-8', { fatal: true }).decode(decrypted);
  } catch {
    return null;
  }
}

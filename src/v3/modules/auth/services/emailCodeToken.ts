import { hmac } from '@noble/hashes/hmac.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { utf8ToBytes } from '@noble/hashes/utils.js';
import { aes } from '@/platform/aes';
import { settings } from '@/settings';
import { requestConventions } from '@/store/constants/backendTexts';

const encodeBase64Url = (bytes: Uint8Array): string =>
  aes.toBase64(bytes).replace(/\+/g, '-').replace(/\//g, '_').replace(/=+$/, '');

/**
 * Returns the code from a login e-mail as a JSON Web Token, the form that the back end accepts. The token's
 * header must name RSA, although the back end verifies the signature with the shared key.
 */
export function createEmailCodeToken(code: string, username: string): string {
  const header = { alg: requestConventions.RSA256 };
  const payload = { code, username };
  const signedText = [header, payload]
    .map((part) => encodeBase64Url(utf8ToBytes(JSON.stringify(part))))
    .join('.');
  const signature = hmac(sha256, utf8ToBytes(settings.emailCodeKey), utf8ToBytes(signedText));
  return `${signedText}.${encodeBase64Url(signature)}`;
}

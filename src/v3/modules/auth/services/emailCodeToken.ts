import { hmac } from '@noble/hashes/hmac.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { utf8ToBytes } from '@noble/hashes/utils.js';
import { aes } from '@/platform/aes';
import { settings } from '@/settings';
import { requestConventions } from '@/store/constants/backendTexts';

const base64url = (bytes: Uint8Array): string =>
  aes.toBase64(bytes).replace(/\+/g, '-').replace(/\//g, '_').replace(/=+$/, '');

/**
 * Returns the code from a login e-mail as a signed token, the form that the back end accepts. The token's
 * header must name RSA, although the back end verifies the signature with the shared key.
 */
export function createEmailCodeToken(code: string, username: string): string {
  const content = [{ alg: requestConventions.RSA256 }, { code, username }]
    .map((part) => base64url(utf8ToBytes(JSON.stringify(part))))
    .join('.');
  return `${content}.${base64url(hmac(sha256, utf8ToBytes(settings.emailCodeKey), utf8ToBytes(content)))}`;
}

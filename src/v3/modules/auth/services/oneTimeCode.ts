import { hmac } from '@noble/hashes/hmac.js';
import { sha1 } from '@noble/hashes/legacy.js';
import { sha256, sha512 } from '@noble/hashes/sha2.js';

const HASHES = { sha1, sha256, sha512 };
const BASE32_ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ234567';

export interface OneTimeCodeOptions {
  /** Base32 text. */
  secret: string;
  algorithm: string;
  digits: number;
  /** Seconds for which a code is valid. */
  step: number;
}

function decodeBase32(text: string): Uint8Array {
  const bytes: number[] = [];
  let buffer = 0;
  let bufferedBits = 0;
  for (const character of text.toUpperCase().replace(/[\s=]/g, '')) {
    const fiveBits = BASE32_ALPHABET.indexOf(character);
    if (fiveBits < 0) throw new Error('Not a Base32 text.');
    // The mask keeps 12 bits: the 5 new ones and at most 7 that didn't fill a byte yet.
    buffer = ((buffer << 5) | fiveBits) & 0xfff;
    bufferedBits += 5;
    if (bufferedBits >= 8) {
      bufferedBits -= 8;
      bytes.push((buffer >> bufferedBits) & 0xff);
    }
  }
  return Uint8Array.from(bytes);
}

/**
 * Returns the time-based one-time password of RFC 6238. Throws for an unreadable secret or an unknown
 * algorithm.
 */
export function generateOneTimeCode(
  { secret, algorithm, digits, step }: OneTimeCodeOptions,
  nowMs: number,
): string {
  const hash = HASHES[algorithm.toLowerCase() as keyof typeof HASHES];
  const key = decodeBase32(secret);
  if (!hash || key.length === 0) throw new Error('The generator is incomplete.');

  const counter = new DataView(new ArrayBuffer(8));
  counter.setBigUint64(0, BigInt(Math.floor(nowMs / 1000 / step)));
  const digest = hmac(hash, key, new Uint8Array(counter.buffer));

  // Dynamic truncation: the last four bits of the digest are the offset of the 31 bits that make the code.
  const offset = (digest.at(-1) ?? 0) & 0xf;
  const truncated = new DataView(digest.buffer, digest.byteOffset).getUint32(offset) & 0x7fffffff;
  return String(truncated % 10 ** digits).padStart(digits, '0');
}

import { hmac } from '@noble/hashes/hmac.js';
import { sha1 } from '@noble/hashes/legacy.js';
import { sha256, sha512 } from '@noble/hashes/sha2.js';

const HASHES = { sha1, sha256, sha512 };
const BASE32 = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ234567';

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
  let bits = 0;
  for (const character of text.toUpperCase().replace(/[\s=]/g, '')) {
    const value = BASE32.indexOf(character);
    if (value < 0) throw new Error('Not a Base32 text.');
    buffer = ((buffer << 5) | value) & 0xfff;
    bits += 5;
    if (bits >= 8) {
      bits -= 8;
      bytes.push((buffer >> bits) & 0xff);
    }
  }
  return Uint8Array.from(bytes);
}

/** The time-based one-time password of RFC 6238. Throws for an unreadable secret or an unknown algorithm. */
export function oneTimeCode({ secret, algorithm, digits, step }: OneTimeCodeOptions, nowMs: number): string {
  const hash = HASHES[algorithm.toLowerCase() as keyof typeof HASHES];
  const key = decodeBase32(secret);
  if (!hash || key.length === 0) throw new Error('The generator is incomplete.');

  const counter = new DataView(new ArrayBuffer(8));
  counter.setBigUint64(0, BigInt(Math.floor(nowMs / 1000 / step)));
  const digest = hmac(hash, key, new Uint8Array(counter.buffer));
  const offset = (digest.at(-1) ?? 0) & 0xf;
  const truncated = new DataView(digest.buffer, digest.byteOffset).getUint32(offset) & 0x7fffffff;
  return String(truncated % 10 ** digits).padStart(digits, '0');
}

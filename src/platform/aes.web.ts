import { cbc } from '@noble/ciphers/aes.js';
import type { Aes } from './aes.types';

/** In bytes. A function call takes its arguments on the stack, so long data is converted in chunks. */
const CHUNK_SIZE = 0x8000;

export const aes: Aes = {
  encrypt: (key, iv, bytes) => cbc(key, iv).encrypt(bytes),
  decrypt: (key, iv, bytes) => cbc(key, iv).decrypt(bytes),
  toBase64: (bytes) => {
    let binary = '';
    for (let start = 0; start < bytes.length; start += CHUNK_SIZE) {
      binary += String.fromCharCode(...bytes.subarray(start, start + CHUNK_SIZE));
    }
    return btoa(binary);
  },
  fromBase64: (text) => Uint8Array.from(atob(text), (character) => character.charCodeAt(0)),
};

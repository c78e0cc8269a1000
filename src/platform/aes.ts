import { Buffer, createCipheriv, createDecipheriv } from 'react-native-quick-crypto';
import type { Aes } from './aes.types';

// Uses native code, because the phones' JavaScript engine has no JIT and takes seconds for a megabyte.
export const aes: Aes = {
  encrypt: (key, iv, bytes) => {
    const cipher = createCipheriv('aes-256-cbc', key, iv);
    return Buffer.concat([Buffer.from(cipher.update(bytes)), Buffer.from(cipher.final())]);
  },
  decrypt: (key, iv, bytes) => {
    const decipher = createDecipheriv('aes-256-cbc', key, iv);
    return Buffer.concat([Buffer.from(decipher.update(bytes)), Buffer.from(decipher.final())]);
  },
  toBase64: (bytes) => Buffer.from(bytes).toString('base64'),
  fromBase64: (text) => Buffer.from(text, 'base64'),
};

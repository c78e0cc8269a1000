/** AES-256 in CBC mode with PKCS#7 padding, and the text form of bytes. */
export interface Aes {
  encrypt(key: Uint8Array, iv: Uint8Array, bytes: Uint8Array): Uint8Array;
  /** Throws when the padding doesn't fit: the key is wrong or the bytes are damaged. */
  decrypt(key: Uint8Array, iv: Uint8Array, bytes: Uint8Array): Uint8Array;
  toBase64(bytes: Uint8Array): string;
  fromBase64(text: string): Uint8Array;
}

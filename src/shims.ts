/**
 * Globals that packages written for browsers or Node look for. The engines of all three platforms bring text
 * encoding, URLs, promises and big integers themselves.
 */
const missing = (name: string) => !(name in globalThis);

if (typeof globalThis.crypto?.getRandomValues !== 'function') {
  const { getRandomValues } = require('expo-crypto') as typeof import('expo-crypto');
  Object.defineProperty(globalThis, 'crypto', { value: { ...globalThis.crypto, getRandomValues } });
}

if (missing('Buffer')) {
  // Nothing of the start needs it, so it is loaded by the first package that asks.
  Object.defineProperty(globalThis, 'Buffer', {
    configurable: true,
    get: () => (require('buffer') as typeof import('buffer')).Buffer,
  });
}

export {};

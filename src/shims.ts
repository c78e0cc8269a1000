/**
 * Globals that packages written for browsers look for. The engines of all three platforms bring text encoding, URLs,
 * promises and big integers themselves.
 */
if (typeof globalThis.crypto?.getRandomValues !== 'function') {
  const { getRandomValues } = require('expo-crypto') as typeof import('expo-crypto');
  Object.defineProperty(globalThis, 'crypto', { value: { ...globalThis.crypto, getRandomValues } });
}

export {};

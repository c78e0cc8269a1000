import { hmac } from '@noble/hashes/hmac.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, hexToBytes, randomBytes, utf8ToBytes } from '@noble/hashes/utils.js';
import type { Biometrics } from './biometrics.types';
import { secureStorage } from './secureStorage';

const STORAGE_KEY = 'persist:biometricKey';

/** A confirm dialog replaces the biometric prompt, in browsers with a touch screen. */
export const rnBiometrics: Biometrics = {
  isSensorAvailable: async () => {
    const available = navigator.maxTouchPoints > 0;
    return { available, biometryType: available ? 'Biometrics' : null };
  },
  biometricKeysExist: async () => ({ keysExist: (await secureStorage.getItem(STORAGE_KEY)) !== null }),
  createKeys: () => secureStorage.setItem(STORAGE_KEY, bytesToHex(randomBytes(32))),
  deleteKeys: () => secureStorage.removeItem(STORAGE_KEY),
  createSignature: async ({ promptMessage, payload }) => {
    const key = await secureStorage.getItem(STORAGE_KEY);
    if (!key || !window.confirm(promptMessage)) return { success: false };
    const signature = hmac(sha256, hexToBytes(key), utf8ToBytes(payload));
    return { success: true, signature: bytesToHex(signature) };
  },
};

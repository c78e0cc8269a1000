import { hmac } from '@noble/hashes/hmac.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, hexToBytes, randomBytes, utf8ToBytes } from '@noble/hashes/utils.js';
import { settings } from '@/settings';
import type { Biometrics } from './biometrics.types';
import { secureStorage } from './secureStorage';

const KEY = 'persist:biometricKey';

/**
 * A question stands in for the fingerprint, and anybody can answer it: only customers of the sandbox are offered it, in
 * a browser with a touch screen. All others type their PIN.
 */
export const rnBiometrics: Biometrics = {
  isSensorAvailable: async () => {
    const available = navigator.maxTouchPoints > 0 && settings.hasStandIns;
    return { available, biometryType: available ? 'Biometrics' : null };
  },
  biometricKeysExist: async () => ({ keysExist: (await secureStorage.getItem(KEY)) !== null }),
  createKeys: () => secureStorage.setItem(KEY, bytesToHex(randomBytes(32))),
  deleteKeys: () => secureStorage.removeItem(KEY),
  createSignature: async ({ promptMessage, payload }) => {
    const key = await secureStorage.getItem(KEY);
    if (!key || !window.confirm(promptMessage)) return { success: false };
    return { success: true, signature: bytesToHex(hmac(sha256, hexToBytes(key), utf8ToBytes(payload))) };
  },
};

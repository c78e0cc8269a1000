import { hmac } from '@noble/hashes/hmac.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, hexToBytes, utf8ToBytes } from '@noble/hashes/utils.js';
import { getRandomBytes } from 'expo-crypto';
import * as LocalAuthentication from 'expo-local-authentication';
import * as SecureStore from 'expo-secure-store';
import { Platform } from 'react-native';
import type { Biometrics, BiometryType } from './biometrics.types';
import { plainStorage } from './plainStorage';

const KEY = 'zeltoBiometricKey';
/** Marks in plain storage that a key exists: reading the key itself would open the biometric prompt. */
const KEY_MARKER = 'persist:biometricKey';

/** Part of the error message on both platforms when the user closes the prompt. */
const CANCELLED_BY_USER = /User canceled/;

/**
 * The key that was just created, on Android only. Android has shown the biometric prompt while storing the
 * key, so the first signature needs no second prompt.
 */
let newKey: string | undefined;

/** Returns undefined if the user closes the prompt, and null if the device has made the key unreadable. */
async function readKey(authenticationPrompt: string): Promise<string | null | undefined> {
  const options = { requireAuthentication: true, authenticationPrompt };
  try {
    return await SecureStore.getItemAsync(KEY, options);
  } catch (error) {
    if (CANCELLED_BY_USER.test(String(error))) return undefined;
    throw error;
  }
}

async function getBiometryType(): Promise<BiometryType> {
  if (Platform.OS === 'android') return 'Biometrics';
  const types = await LocalAuthentication.supportedAuthenticationTypesAsync();
  return types.includes(LocalAuthentication.AuthenticationType.FACIAL_RECOGNITION) ? 'FaceID' : 'TouchID';
}

export const rnBiometrics: Biometrics = {
  isSensorAvailable: async () => {
    const available =
      (await LocalAuthentication.hasHardwareAsync()) &&
      (await LocalAuthentication.isEnrolledAsync()) &&
      SecureStore.canUseBiometricAuthentication();
    return { available, biometryType: available ? await getBiometryType() : null };
  },
  biometricKeysExist: async () => ({ keysExist: (await plainStorage.getItem(KEY_MARKER)) !== null }),
  createKeys: async (authenticationPrompt) => {
    const key = bytesToHex(getRandomBytes(32));
    await SecureStore.setItemAsync(KEY, key, { requireAuthentication: true, authenticationPrompt });
    if (Platform.OS === 'android') newKey = key;
    await plainStorage.setItem(KEY_MARKER, 'yes');
  },
  deleteKeys: async () => {
    newKey = undefined;
    await plainStorage.removeItem(KEY_MARKER);
    await SecureStore.deleteItemAsync(KEY);
  },
  createSignature: async ({ promptMessage, payload }) => {
    const key = newKey ?? (await readKey(promptMessage));
    newKey = undefined;
    if (!key) return { success: false, isKeyLost: key === null };
    const signature = hmac(sha256, hexToBytes(key), utf8ToBytes(payload));
    return { success: true, signature: bytesToHex(signature) };
  },
};

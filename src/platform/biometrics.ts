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
const PRESENCE = 'persist:biometricKey';

/** Part of the error message on both platforms when the user closes the prompt. */
const CLOSED_BY_USER = /User canceled/;

/**
 * The key that was just created, on Android only. Android has shown the biometric prompt while storing the
 * key, so the first signature needs no second prompt.
 */
let freshKey: string | undefined;

/** Undefined if the user closes the prompt, null if the device has made the key unreadable. */
async function readKey(authenticationPrompt: string): Promise<string | null | undefined> {
  const options = { requireAuthentication: true, authenticationPrompt };
  try {
    return await SecureStore.getItemAsync(KEY, options);
  } catch (error) {
    if (CLOSED_BY_USER.test(String(error))) return undefined;
    throw error;
  }
}

async function biometryType(): Promise<BiometryType> {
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
    return { available, biometryType: available ? await biometryType() : null };
  },
  biometricKeysExist: async () => ({ keysExist: (await plainStorage.getItem(PRESENCE)) !== null }),
  createKeys: async (authenticationPrompt) => {
    const key = bytesToHex(getRandomBytes(32));
    await SecureStore.setItemAsync(KEY, key, { requireAuthentication: true, authenticationPrompt });
    if (Platform.OS === 'android') freshKey = key;
    await plainStorage.setItem(PRESENCE, 'yes');
  },
  deleteKeys: async () => {
    freshKey = undefined;
    await plainStorage.removeItem(PRESENCE);
    await SecureStore.deleteItemAsync(KEY);
  },
  createSignature: async ({ promptMessage, payload }) => {
    const key = freshKey ?? (await readKey(promptMessage));
    freshKey = undefined;
    if (!key) return { success: false, isKeyLost: key === null };
    return { success: true, signature: bytesToHex(hmac(sha256, hexToBytes(key), utf8ToBytes(payload))) };
  },
};

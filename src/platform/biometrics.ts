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
/** Reading the key itself would open the prompt, so its presence is noted apart. */
const PRESENCE = 'persist:biometricKey';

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
  createKeys: async () => {
    await SecureStore.setItemAsync(KEY, bytesToHex(getRandomBytes(32)), { requireAuthentication: true });
    await plainStorage.setItem(PRESENCE, 'yes');
  },
  deleteKeys: async () => {
    await plainStorage.removeItem(PRESENCE);
    await SecureStore.deleteItemAsync(KEY);
  },
  createSignature: async ({ promptMessage, payload }) => {
    const key = await SecureStore.getItemAsync(KEY, {
      requireAuthentication: true,
      authenticationPrompt: promptMessage,
    });
    if (!key) return { success: false };
    return { success: true, signature: bytesToHex(hmac(sha256, hexToBytes(key), utf8ToBytes(payload))) };
  },
};

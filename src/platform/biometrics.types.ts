export type BiometryType = 'TouchID' | 'FaceID' | 'Biometrics';

export interface SignatureAnswer {
  success: boolean;
  signature?: string;
}

/**
 * A secret that the device gives out only after its biometric prompt, seen as a key that signs.
 * The signature of one payload is the same each time, so it can serve as a passphrase.
 */
export interface Biometrics {
  isSensorAvailable(): Promise<{ available: boolean; biometryType: BiometryType | null }>;
  biometricKeysExist(): Promise<{ keysExist: boolean }>;
  createKeys(): Promise<void>;
  deleteKeys(): Promise<void>;
  createSignature(request: { promptMessage: string; payload: string }): Promise<SignatureAnswer>;
}

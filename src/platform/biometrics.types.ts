export type BiometryType = 'TouchID' | 'FaceID' | 'Biometrics';

export interface SignatureResponse {
  /** False if the user closed the prompt or the key is lost. */
  success: boolean;
  /** True if the key is unusable because a finger or face was added to the device or all were removed. */
  isKeyLost?: boolean;
  signature?: string;
}

/**
 * A secret key that the device releases only after its biometric prompt, used to sign payloads. The same
 * payload always has the same signature, so the signature can serve as a passphrase.
 */
export interface Biometrics {
  isSensorAvailable(): Promise<{ available: boolean; biometryType: BiometryType | null }>;
  biometricKeysExist(): Promise<{ keysExist: boolean }>;
  /** Some devices show the biometric prompt already when the key is created. */
  createKeys(promptMessage: string): Promise<void>;
  deleteKeys(): Promise<void>;
  /** Rejects if the device can't show the prompt, for example after too many failed attempts. */
  createSignature(request: { promptMessage: string; payload: string }): Promise<SignatureResponse>;
}

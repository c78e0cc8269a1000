export type BiometryType = 'TouchID' | 'FaceID' | 'Biometrics';

export interface SignatureAnswer {
  /** False when the user has refused. */
  success: boolean;
  /** There is nothing to sign with any more: another finger or face has been added to the device, or all are gone. */
  isKeyLost?: boolean;
  signature?: string;
}

/**
 * A secret that the device gives out only after its biometric prompt, seen as a key that signs.
 * The signature of one payload is the same each time, so it can serve as a passphrase.
 */
export interface Biometrics {
  isSensorAvailable(): Promise<{ available: boolean; biometryType: BiometryType | null }>;
  biometricKeysExist(): Promise<{ keysExist: boolean }>;
  /** Some devices ask for the finger or the face already here. */
  createKeys(promptMessage: string): Promise<void>;
  deleteKeys(): Promise<void>;
  /** Rejects when the device can't ask: after too many tries, say. */
  createSignature(request: { promptMessage: string; payload: string }): Promise<SignatureAnswer>;
}

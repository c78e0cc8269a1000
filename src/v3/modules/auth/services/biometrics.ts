import { useEffect, useState } from 'react';
import { rnBiometrics } from '@/platform/biometrics';
import type { BiometryType, SignatureResponse } from '@/platform/biometrics.types';
import { biometryConstants } from '@/store/constants/biometryConstants';
import type { AppThunk } from '@/store/store';

interface BiometricsStatus {
  biometricsType: BiometryType | null;
  biometricsAvailable: boolean;
  biometricsKeysExist: boolean;
}

const NO_BIOMETRICS: BiometricsStatus = {
  biometricsType: null,
  biometricsAvailable: false,
  biometricsKeysExist: false,
};

export async function deleteKeys(): Promise<void> {
  await rnBiometrics.deleteKeys().catch(() => undefined);
}

/** Creates a new biometric key. What the old key has encrypted can't be read any more. */
export async function biometryCreateKeys(message: string): Promise<void> {
  await rnBiometrics.createKeys(message).catch(() => undefined);
}

/** Turns off unlocking by fingerprint or face. From then on only the PIN unlocks the application. */
export const disableBiometricUnlock = (): AppThunk<Promise<void>> => (dispatch) => {
  dispatch({ type: biometryConstants.RESET_BIOCREDENTIALS_ONLY });
  return deleteKeys();
};

/**
 * Signs the payload after a biometric prompt. Resolves with undefined if the platform fails, and with
 * `success` false if the customer refuses.
 */
export function biometrySignatures({
  message,
  payload,
}: {
  message: string;
  payload: string;
}): Promise<SignatureResponse | undefined> {
  return rnBiometrics.createSignature({ promptMessage: message, payload }).catch(() => undefined);
}

/**
 * Returns which biometrics the device has and whether a key exists. Both are queried once, when the screen
 * opens. If a query fails, the device is treated as having none.
 */
export function useBiometrics() {
  const [status, setStatus] = useState(NO_BIOMETRICS);

  useEffect(() => {
    let isMounted = true;
    const updateStatus = (update: Partial<BiometricsStatus>) => {
      if (isMounted) setStatus((current) => ({ ...current, ...update }));
    };
    rnBiometrics.isSensorAvailable().then(
      ({ available, biometryType }) =>
        updateStatus({ biometricsAvailable: available, biometricsType: biometryType }),
      () => undefined,
    );
    rnBiometrics.biometricKeysExist().then(
      ({ keysExist }) => updateStatus({ biometricsKeysExist: keysExist }),
      () => undefined,
    );
    return () => {
      isMounted = false;
    };
  }, []);

  return { ...status, biometryCreateKeys, deleteKeys, biometrySignatures };
}

import { useEffect, useState } from 'react';
import { rnBiometrics } from '@/platform/biometrics';
import type { BiometryType, SignatureResponse } from '@/platform/biometrics.types';
import { biometryConstants } from '@/store/constants/biometryConstants';
import type { AppThunk } from '@/store/store';

interface Answers {
  biometricsType: BiometryType | null;
  biometricsAvailable: boolean;
  biometricsKeysExist: boolean;
}

const UNKNOWN: Answers = { biometricsType: null, biometricsAvailable: false, biometricsKeysExist: false };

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
export function biometrySignatures(request: {
  message: string;
  payload: string;
}): Promise<SignatureResponse | undefined> {
  return rnBiometrics
    .createSignature({ promptMessage: request.message, payload: request.payload })
    .catch(() => undefined);
}

/**
 * Returns which biometrics the device has and whether a key exists. Both are queried once, when the screen
 * opens. If a query fails, the device is treated as having none.
 */
export function useBiometrics() {
  const [answers, setAnswers] = useState(UNKNOWN);
  useEffect(() => {
    let isMounted = true;
    const updateAnswers = (part: Partial<Answers>) =>
      isMounted && setAnswers((known) => ({ ...known, ...part }));
    rnBiometrics.isSensorAvailable().then(
      ({ available, biometryType }) =>
        updateAnswers({ biometricsAvailable: available, biometricsType: biometryType }),
      () => undefined,
    );
    rnBiometrics.biometricKeysExist().then(
      ({ keysExist }) => updateAnswers({ biometricsKeysExist: keysExist }),
      () => undefined,
    );
    return () => {
      isMounted = false;
    };
  }, []);
  return { ...answers, biometryCreateKeys, deleteKeys, biometrySignatures };
}

import { useEffect, useState } from 'react';
import { rnBiometrics } from '@/platform/biometrics';
import type { BiometryType, SignatureAnswer } from '@/platform/biometrics.types';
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

/** A fresh key makes what the old one locked unreadable. */
export async function biometryCreateKeys(message: string): Promise<void> {
  await rnBiometrics.createKeys(message).catch(() => undefined);
}

/** Only the PIN opens the application from now on. */
export const forgetBiometrics = (): AppThunk<Promise<void>> => (dispatch) => {
  dispatch({ type: biometryConstants.RESET_BIOCREDENTIALS_ONLY });
  return deleteKeys();
};

/** Nothing when the platform fails; `success` false when the user refused. */
export function biometrySignatures(request: {
  message: string;
  payload: string;
}): Promise<SignatureAnswer | undefined> {
  return rnBiometrics
    .createSignature({ promptMessage: request.message, payload: request.payload })
    .catch(() => undefined);
}

/** What the device can do, asked once when the screen opens. A question that fails counts as no. */
export function useBiometrics() {
  const [answers, setAnswers] = useState(UNKNOWN);
  useEffect(() => {
    let open = true;
    const learn = (part: Partial<Answers>) => open && setAnswers((known) => ({ ...known, ...part }));
    rnBiometrics.isSensorAvailable().then(
      ({ available, biometryType }) =>
        learn({ biometricsAvailable: available, biometricsType: biometryType }),
      () => undefined,
    );
    rnBiometrics.biometricKeysExist().then(
      ({ keysExist }) => learn({ biometricsKeysExist: keysExist }),
      () => undefined,
    );
    return () => {
      open = false;
    };
  }, []);
  return { ...answers, biometryCreateKeys, deleteKeys, biometrySignatures };
}

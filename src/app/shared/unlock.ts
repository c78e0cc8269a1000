import { encryptText } from '@/platform/passphraseCipher';
import { biometryConstants } from '@/store/constants/biometryConstants';
import type { AppAction } from '@/store/slice';
import type { BiometryState } from '@/store/slices/biometry';
import type { AppThunk } from '@/store/store';

/** What the unlock data hold: the login as the user typed it. */
interface UnlockCredentials {
  username: string;
  password: string;
}

/** The signature of this text opens the biometric credentials, so it never changes. */
export const BIOMETRIC_PAYLOAD = 'ZeltoUnlockSignatureOfThisDeviceKeyForLog';

/** Whether the login is stored for a PIN or biometric unlock. */
export const checkBiometry = (): AppThunk<boolean> => (_dispatch, getState) => {
  const { credentials, bioCredentials } = getState().biometry;
  return credentials !== null || bioCredentials !== null;
};

let visit = 0;

/**
 * A right PIN counts until the next long absence, after which somebody else may hold the phone. What waits for an answer meanwhile
 * leads on in the same visit alone.
 */
export const currentVisit = (): number => visit;

export const startNewVisit = (): void => {
  visit += 1;
};

const sealed = ({ username, password }: UnlockCredentials, passphrase: string) =>
  encryptText(JSON.stringify({ username, password }), passphrase);

export const setCredentials = (credentials: UnlockCredentials, pin: string): AppAction => ({
  type: biometryConstants.SET_ENCRYPTED_CREDENTIALS,
  payload: { credentials: sealed(credentials, pin) },
});

export const setBioCredentials = (
  credentials: UnlockCredentials,
  signature: string,
  method: string,
): AppAction => ({
  type: biometryConstants.SET_ENCRYPTED_BIO_CREDENTIALS,
  payload: { bioCredentials: sealed(credentials, signature), method },
});

export const resetBiometry = (): AppAction => ({ type: biometryConstants.RESET_BIOMETRY });
export const dismissPIN = (): AppAction => ({ type: biometryConstants.DISMISS_PIN });
export const dismissBio = (): AppAction => ({ type: biometryConstants.DISMISS_BIO });

export const saveData = (data: Partial<BiometryState>): AppAction => ({
  type: biometryConstants.SAVE_DATA,
  payload: { data },
});

export const setFromPin = (fromPin: boolean): AppAction => ({
  type: biometryConstants.SET_FROM_PIN,
  payload: { fromPin },
});

/** True without a PIN, and for a known user whose PIN opens nothing and who didn't decline the offer. */
export function needCreateAPIN(biometry: BiometryState, user?: { username?: string } | null): boolean {
  if (!biometry.pin) return true;
  return !biometry.pinDismiss && !biometry.credentials && Boolean(user?.username);
}

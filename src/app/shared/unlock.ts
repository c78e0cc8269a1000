import { encryptText } from '@/platform/passphraseCipher';
import { biometryConstants } from '@/store/constants/biometryConstants';
import type { AppAction } from '@/store/slice';
import type { BiometryState } from '@/store/slices/biometry';
import type { AppThunk } from '@/store/store';

/** The login as the customer typed it. It is stored encrypted for the unlock. */
interface UnlockCredentials {
  username: string;
  password: string;
}

/** The signature of this text decrypts the login for the biometric unlock, so the text must never change. */
export const BIOMETRIC_PAYLOAD = 'ZeltoUnlockSignatureOfThisDeviceKeyForLog';

/** Whether the login is stored for a PIN or biometric unlock. */
export const checkBiometry = (): AppThunk<boolean> => (_dispatch, getState) => {
  const { credentials, bioCredentials } = getState().biometry;
  return credentials !== null || bioCredentials !== null;
};

let unlockEpoch = 0;

/**
 * Returns a number that changes after a long absence and at logout, because somebody else may hold the phone
 * then. If it has changed when the response to an unlock or login arrives, the application doesn't open.
 */
export const currentUnlockEpoch = (): number => unlockEpoch;

export const startNewUnlockEpoch = (): void => {
  unlockEpoch += 1;
};

const encryptCredentials = ({ username, password }: UnlockCredentials, passphrase: string) =>
  encryptText(JSON.stringify({ username, password }), passphrase);

export const setCredentials = (credentials: UnlockCredentials, pin: string): AppAction => ({
  type: biometryConstants.SET_ENCRYPTED_CREDENTIALS,
  payload: { credentials: encryptCredentials(credentials, pin) },
});

export const setBioCredentials = (
  credentials: UnlockCredentials,
  signature: string,
  method: string,
): AppAction => ({
  type: biometryConstants.SET_ENCRYPTED_BIO_CREDENTIALS,
  payload: { bioCredentials: encryptCredentials(credentials, signature), method },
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

/**
 * Whether to offer a new PIN: if there is none, or if no login is stored for the customer's PIN and they
 * haven't declined the offer.
 */
export function needCreateAPIN(biometry: BiometryState, user?: { username?: string } | null): boolean {
  if (!biometry.pin) return true;
  return !biometry.pinDismiss && !biometry.credentials && Boolean(user?.username);
}

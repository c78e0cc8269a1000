import { decryptText } from '@/platform/passphraseCipher';
import { settings } from '@/settings';
import type { LoginCredentials, LoginState } from '@/store/slices/login';

export type Credentials = Pick<LoginCredentials, 'username' | 'password'>;

/** Returns the stored login with its password decrypted, or null if it can't be decrypted. */
function decryptCredentials(stored: LoginState['stored']): LoginState['stored'] {
  if (!stored?.password) return null;
  const password = decryptText(stored.password, settings.secretKey);
  return password === null ? null : { ...stored, password };
}

/** Returns only the user name and the password of a login, or null if either is missing. */
function pickCredentials(login: Partial<Credentials> | null): Credentials | null {
  if (!login?.username || !login.password) return null;
  return { username: login.username, password: login.password };
}

/** Returns the signed-in customer's login as it was typed. */
export const getSignedInCredentials = ({ stored, encrypted }: Pick<LoginState, 'stored' | 'encrypted'>) =>
  pickCredentials(encrypted ? decryptCredentials(stored) : stored);

/**
 * Returns the login that is pending until a code or a link arrives. Never returns the login of the open
 * session, because only its owner's PIN may start that login again.
 */
export const getPendingCredentials = ({ attempt, stored, encrypted }: LoginState) =>
  pickCredentials(attempt ?? (encrypted ? null : stored));

/** Returns the login that a second factor belongs to: the pending one, otherwise the signed-in customer's. */
export const getSecondFactorCredentials = (login: LoginState) =>
  getPendingCredentials(login) ?? getSignedInCredentials(login);

import { decryptText } from '@/platform/passphraseCipher';
import { settings } from '@/settings';
import type { LoginCredentials, LoginState } from '@/store/slices/login';

const decryptPassword = (cipherText: string): string | null => decryptText(cipherText, settings.secretKey);

/** Returns the stored login with its password decrypted, or null if it can't be decrypted. */
function decryptCredentials(stored: LoginState['stored']): LoginState['stored'] {
  const password = stored?.password ? decryptPassword(stored.password) : null;
  return stored && password !== null ? { ...stored, password } : null;
}

export type Credentials = Pick<LoginCredentials, 'username' | 'password'>;

const complete = ({ username, password }: Partial<Credentials> = {}): Credentials | null =>
  username && password ? { username, password } : null;

/** Returns the signed-in customer's login as it was typed. */
export const getSignedInCredentials = ({ stored, encrypted }: Pick<LoginState, 'stored' | 'encrypted'>) =>
  complete((encrypted ? decryptCredentials(stored) : stored) ?? undefined);

/**
 * Returns the login that still waits for a code or a link. Never returns the login of the open session,
 * because only its owner's PIN may start that one again.
 */
export const getPendingCredentials = ({ attempt, stored, encrypted }: LoginState) =>
  complete(attempt ?? (encrypted ? undefined : stored) ?? undefined);

/**
 * Returns the login that a second factor belongs to: the one that waits for a code, otherwise that of the
 * signed-in customer.
 */
export const getSecondFactorCredentials = (login: LoginState) =>
  getPendingCredentials(login) ?? getSignedInCredentials(login);

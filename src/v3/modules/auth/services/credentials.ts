import { decryptText } from '@/platform/passphraseCipher';
import { settings } from '@/settings';
import type { LoginCredentials, LoginState } from '@/store/slices/login';

const decryptPassword = (cipherText: string): string | null => decryptText(cipherText, settings.secretKey);

/** The stored login with its password readable; null when it can't be read. */
function decryptCredentials(stored: LoginState['stored']): LoginState['stored'] {
  const password = stored?.password ? decryptPassword(stored.password) : null;
  return stored && password !== null ? { ...stored, password } : null;
}

export type Credentials = Pick<LoginCredentials, 'username' | 'password'>;

const complete = ({ username, password }: Partial<Credentials> = {}): Credentials | null =>
  username && password ? { username, password } : null;

/** The login of whoever is signed in, as it was typed. */
export const typedCredentials = ({ stored, encrypted }: Pick<LoginState, 'stored' | 'encrypted'>) =>
  complete((encrypted ? decryptCredentials(stored) : stored) ?? undefined);

/**
 * The login that still waits for a code or a link. Never the one that has opened the session: only the PIN of its owner
 * may begin that anew.
 */
export const waitingCredentials = ({ attempt, stored, encrypted }: LoginState) =>
  complete(attempt ?? (encrypted ? undefined : stored) ?? undefined);

/** Whose second factor it is about: the login that waits for it, else whoever is signed in. */
export const secondFactorCredentials = (login: LoginState) =>
  waitingCredentials(login) ?? typedCredentials(login);

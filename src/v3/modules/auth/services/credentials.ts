import { decryptText } from '@/platform/passphraseCipher';
import { settings } from '@/settings';
import type { LoginState } from '@/store/slices/login';

export const decryptPassword = (cipherText: string): string | null =>
  decryptText(cipherText, settings.secretKey);

/** The stored login with its password readable; null when it can't be read. */
export function decryptCredentials(stored: LoginState['stored']): LoginState['stored'] {
  const password = stored?.password ? decryptPassword(stored.password) : null;
  return stored && password !== null ? { ...stored, password } : null;
}

/** What the user typed at the last login, whichever form the slice holds it in. */
export function typedCredentials({ stored, encrypted }: Pick<LoginState, 'stored' | 'encrypted'>) {
  const { username, password } = (encrypted ? decryptCredentials(stored) : stored) ?? {};
  return username && password ? { username, password } : null;
}

const plain = (address?: string | null) => address?.trim().toLowerCase();

/** People write their address in more than one way; the service tells no capitals apart. */
export const isSameAddress = (one?: string | null, other?: string | null): boolean =>
  plain(one) === plain(other);

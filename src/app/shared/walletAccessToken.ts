import { createLogoutCheck } from '@/api/userEpoch';
import { secureStorage } from '@/platform/secureStorage';
import { readSecret } from './walletSecrets';

const KEY = '@XOrvaneToken';

const read = async () => (await readSecret(KEY)) ?? undefined;

/**
 * The token that unlocks the keys of the customer's Web3 wallet. Anybody who has it and a session can move
 * the wallet's money, so it is kept only in secure storage and deleted at logout.
 */
export const walletAccessToken = {
  read,
  /**
   * Returns the stored token, else requests and stores one. Undefined if the request brings none, or if the
   * customer logs out meanwhile.
   */
  async obtain(request: () => Promise<string | undefined>): Promise<string | undefined> {
    const hasLoggedOut = createLogoutCheck();
    // If the keychain can't be read now, the token is requested as if none were stored.
    const storedToken = await read().catch(() => undefined);
    if (storedToken) return storedToken;
    const token = await request();
    if (!token || hasLoggedOut()) return undefined;
    await secureStorage.setItem(KEY, token).catch(() => undefined);
    return token;
  },
  remove: () => secureStorage.removeItem(KEY),
};

import { noteUser } from '@/api/userEpoch';
import { secureStorage } from '@/platform/secureStorage';
import { readSecret } from './walletSecrets';

const KEY = '@XOrvaneToken';

const read = async () => (await readSecret(KEY)) ?? undefined;

/**
 * Opens the keys of the customer's Web3 wallet: whoever has it and a session moves its money. It lies in secure storage
 * alone, and a logout takes it away.
 */
export const walletToken = {
  read,
  /** The kept one, else the one that `request` brings, which is kept unless its customer has left meanwhile. */
  async obtain(request: () => Promise<string | undefined>): Promise<string | undefined> {
    const hasLeft = noteUser();
    // If the keychain can't be read now, the token is requested as if none were kept.
    const kept = await read().catch(() => undefined);
    if (kept) return kept;
    const token = await request();
    if (!token || hasLeft()) return undefined;
    await secureStorage.setItem(KEY, token).catch(() => undefined);
    return token;
  },
  remove: () => secureStorage.removeItem(KEY),
};

import type { RootState } from './rootReducer';
import { isSameAddress, ownerSelector } from './selectors';
import type { KeychainState, ZeltoGenerator } from './slices/keychain';
import type { TotpState } from './slices/totp';

/** The confirmed generator of one-time codes on this device that `belongs` agrees to. */
export function findGenerator(
  totp: TotpState,
  keychain: KeychainState,
  belongs: (generator: Partial<ZeltoGenerator> | { username: string | null }) => boolean,
): ZeltoGenerator | undefined {
  // A generator of an earlier version goes first.
  return [totp.generators.defaultGenerator, keychain.generator].find(
    (generator): generator is ZeltoGenerator => Boolean(generator?.confirmed && belongs(generator)),
  );
}

/** Whether this device makes the codes of whoever is signed in. */
export const hasOwnGeneratorSelector = (state: RootState): boolean => {
  const owner = ownerSelector(state);
  return Boolean(
    owner && findGenerator(state.totp, state.keychain, ({ username }) => isSameAddress(username, owner)),
  );
};

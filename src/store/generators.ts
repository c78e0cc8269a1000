import type { RootState } from './rootReducer';
import { customerEmailSelector, isSameEmail } from './selectors';
import type { KeychainState, ZeltoGenerator } from './slices/keychain';
import type { TotpState } from './slices/totp';

/** Returns the confirmed one-time-code generator on this device for which `belongs` returns true. */
export function findGenerator(
  totp: TotpState,
  keychain: KeychainState,
  belongs: (generator: Partial<ZeltoGenerator> | { username: string | null }) => boolean,
): ZeltoGenerator | undefined {
  // A generator that an earlier version of the application has stored takes precedence.
  return [totp.generators.defaultGenerator, keychain.generator].find(
    (generator): generator is ZeltoGenerator => Boolean(generator?.confirmed && belongs(generator)),
  );
}

/** Whether this device generates the one-time codes of the customer whose data it holds. */
export const hasOwnGeneratorSelector = (state: RootState): boolean => {
  const owner = customerEmailSelector(state);
  return Boolean(
    owner && findGenerator(state.totp, state.keychain, ({ username }) => isSameEmail(username, owner)),
  );
};

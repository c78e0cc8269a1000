import type { RootState } from './rootReducer';
import { customerEmailSelector, isSameEmail } from './selectors';
import type { KeychainState, ZeltoGenerator } from './slices/keychain';
import type { TotpState } from './slices/totp';

/** Returns the confirmed one-time-code generator on this device that `isOwn` accepts. */
export function findGenerator(
  totp: TotpState,
  keychain: KeychainState,
  isOwn: (generator: Partial<ZeltoGenerator> | { username: string | null }) => boolean,
): ZeltoGenerator | undefined {
  // `totp` holds the generator of an earlier version. A customer's generator in `keychain` is newer.
  const generators = [keychain.generator, totp.generators.defaultGenerator];
  return generators.find((generator): generator is ZeltoGenerator =>
    Boolean(generator?.confirmed && isOwn(generator)),
  );
}

/** Whether this device generates the one-time codes of the customer whose data it holds. */
export const hasOwnGeneratorSelector = (state: RootState): boolean => {
  const email = customerEmailSelector(state);
  if (!email) return false;
  const generator = findGenerator(state.totp, state.keychain, ({ username }) => isSameEmail(username, email));
  return generator !== undefined;
};

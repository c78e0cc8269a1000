import { resetTOTP } from '@/api/actions/totpActions';
import { keychainConstants } from '@/store/constants/keychainConstants';
import { findGenerator } from '@/store/generators';
import type { RootState } from '@/store/rootReducer';
import { isSameEmail } from '@/store/selectors';
import type { AppAction } from '@/store/slice';
import type { KeychainState, ZeltoGenerator } from '@/store/slices/keychain';
import type { TwoFactorMethod } from '@/store/slices/login';
import type { TotpState } from '@/store/slices/totp';
import { store } from '@/store/store';
import { generateOneTimeCode, type OneTimeCodeOptions } from './oneTimeCode';

const TOTP_DEFAULT_OPTIONS = { algorithm: 'SHA1', digits: 6, step: 30 };

export type CodeResult =
  | {
      owner: true;
      token: string;
      /** Whole seconds until the code changes. */
      remaining: number;
    }
  /** No code can be generated. The asterisks are for showing, never for sending. */
  | { owner: false; token: '******'; remaining: null };

export const setGenerator = (params: Partial<ZeltoGenerator>): AppAction => ({
  type: keychainConstants.SET_GENERATOR,
  payload: { params },
});

export const resetKeychain = (): AppAction => ({ type: keychainConstants.RESET });

export const setError = (error: unknown): AppAction => ({
  type: keychainConstants.SET_ERROR,
  payload: { error },
});

/**
 * Whether the generator belongs to this second factor. If the customer has set up the Zelto Code again on
 * another phone, the second factor has another key and another id.
 */
export const isGeneratorOf = (
  generator: Partial<ZeltoGenerator>,
  method: Pick<TwoFactorMethod, 'persistent_id'>,
): boolean => !generator.persistent_id || generator.persistent_id === method.persistent_id;

function saveGenerator<Generator extends Partial<ZeltoGenerator>>(generator: Generator): Generator {
  store.dispatch(setGenerator(generator));
  return generator;
}

/** The application's own code generator, which is the second factor of the kind "app". */
export const totpService = {
  generateToken(generator: Partial<OneTimeCodeOptions> = {}): CodeResult {
    const options = { secret: '', ...TOTP_DEFAULT_OPTIONS, ...generator };
    const now = Date.now();
    const nowSeconds = Math.floor(now / 1000);
    try {
      return {
        owner: true,
        token: generateOneTimeCode(options, now),
        remaining: options.step - (nowSeconds % options.step),
      };
    } catch {
      return { owner: false, token: '******', remaining: null };
    }
  },

  extractOTPParamsFromUrl(url: string) {
    const query = new URLSearchParams(url.slice(url.indexOf('?') + 1));
    return {
      secret: query.get('secret') ?? '',
      algorithm: query.get('algorithm') ?? TOTP_DEFAULT_OPTIONS.algorithm,
      digits: Number(query.get('digits') ?? TOTP_DEFAULT_OPTIONS.digits),
      step: Number(query.get('period') ?? TOTP_DEFAULT_OPTIONS.step),
    };
  },

  /** Returns the confirmed generator of this customer, or of any customer if `checkUser` is false. */
  getGenerator(
    totp: TotpState,
    keychain: KeychainState,
    credentials?: { username?: string } | null,
    checkUser = true,
  ): Partial<ZeltoGenerator> | undefined {
    return findGenerator(
      totp,
      keychain,
      ({ username }) => !checkUser || isSameEmail(username, credentials?.username),
    );
  },

  createGenerator(account: { data: { username: string } }, method: TwoFactorMethod) {
    return saveGenerator({
      ...totpService.extractOTPParamsFromUrl(method.config_url ?? ''),
      ...method,
      confirmed: true,
      username: account.data.username,
    });
  },

  importGenerator(username: string, method: TwoFactorMethod, backupCode: string) {
    return saveGenerator({
      ...TOTP_DEFAULT_OPTIONS,
      ...method,
      secret: backupCode,
      confirmed: false,
      username,
    });
  },

  confirmImportGenerator: (generator: Partial<ZeltoGenerator>) =>
    saveGenerator({ ...generator, confirmed: true }),

  /** Removes the generator whose codes this device shows, with an older one of the same customer. */
  removeGenerator(): void {
    const { totp, keychain } = store.getState();
    const generator = totpService.getGenerator(totp, keychain, null, false);
    const isSameCustomer = isSameEmail(totp.generators.defaultGenerator.username, generator?.username);
    store.dispatch(resetKeychain());
    if (isSameCustomer) store.dispatch(resetTOTP());
  },

  /** Puts the previous generator back after a failed attempt, or removes the new one if there was none. */
  restoreGenerator(previous: KeychainState['generator']): void {
    store.dispatch(resetKeychain());
    if (previous) saveGenerator(previous);
  },
};

/** Whether this device has a confirmed code generator, whoever its owner is. */
export const hasGeneratorSelector = ({ totp, keychain }: RootState): boolean =>
  Boolean(totpService.getGenerator(totp, keychain, null, false));

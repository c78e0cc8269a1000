import { host } from '../host';
import { apiPelna, RequestFailure } from './clients';
import { t } from './t';

/** The service's own words: a list with one text, or `detail`. */
function wordsOf(data: unknown): string | undefined {
  if (Array.isArray(data)) return data[0] === undefined ? undefined : String(data[0]);
  return typeof data === 'object' && data && 'detail' in data ? String(data.detail) : undefined;
}

async function requestToken(): Promise<string | undefined> {
  try {
    const password = host.loginPassword();
    const { headers } = await apiPelna.post(`${host.settings.authentication}/api/users/get-orvane-token`, {
      password,
    });
    return headers.get('x-orvane-token') ?? undefined;
  } catch (failure) {
    const response = failure instanceof RequestFailure ? failure.response : undefined;
    host.report(`The wallet token was refused: ${response?.status ?? 'no answer'}`, 'wallet token');
    host.showToast(wordsOf(response?.data) ?? t('bad_connection_description'));
    return undefined;
  }
}

let waiting: Promise<string | undefined> | undefined;

/**
 * What every signature, transfer and swap needs in `orvaneSecret`. It is kept on the device; the first time the
 * authentication service gives it for the login password. Nothing when it couldn't: a refusal has been told then.
 */
export function getWalletToken(): Promise<string | undefined> {
  waiting ??= host.walletToken.obtain(requestToken).finally(() => {
    waiting = undefined;
  });
  return waiting;
}

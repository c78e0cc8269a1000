import { host } from '../host';
import { apiPelna } from './clients';
import { tellFailure } from './failure';

async function requestToken(): Promise<string | undefined> {
  try {
    const password = host.loginPassword();
    const { headers } = await apiPelna.post(`${host.settings.authentication}/api/users/get-orvane-token`, {
      password,
    });
    return headers.get('x-orvane-token') ?? undefined;
  } catch (failure) {
    tellFailure(failure, 'The wallet token was refused');
    return undefined;
  }
}

let waiting: Promise<string | undefined> | undefined;
const forget = () => {
  waiting = undefined;
};

/**
 * What every signature, transfer and swap needs in `orvaneSecret`. It is kept on the device; the first time the
 * authentication service gives it for the login password. Nothing when it couldn't: a refusal has been told then.
 */
export function getWalletToken(): Promise<string | undefined> {
  if (waiting) return waiting;
  const asked = host.walletToken.obtain(requestToken).catch((failure) => {
    // The device couldn't open its secure storage.
    tellFailure(failure, 'The wallet token was not read');
    return undefined;
  });
  waiting = asked;
  // After a logout the next customer must not get this one's answer.
  host.whenCustomerLeaves(forget);
  asked.then(() => waiting === asked && forget());
  return asked;
}

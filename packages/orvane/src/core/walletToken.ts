import { host } from '../host';
import { apiPelna } from './clients';
import { tellFailure } from './failure';

/** Whether the customer has pressed a button that waits for the token, and so has to be told of a failure. */
let isPressed = false;

async function requestToken(): Promise<string | undefined> {
  try {
    const password = host.loginPassword();
    const { headers } = await apiPelna.post(`${host.settings.authentication}/api/users/get-orvane-token`, {
      password,
    });
    return headers.get('x-orvane-token') ?? undefined;
  } catch (failure) {
    tellFailure(failure, 'The wallet token was refused', isPressed);
    return undefined;
  }
}

let waiting: Promise<string | undefined> | undefined;
const forget = () => {
  waiting = undefined;
  isPressed = false;
};

/**
 * Returns the wallet token, which every signature, transfer and swap needs as `orvaneSecret`. It is kept on
 * the device; the first time, the authentication service returns it for the login password. Undefined if that
 * fails; a customer who has pressed a button for it has been told why. `isAhead`: requested in advance.
 */
export function getWalletToken({ isAhead = false } = {}): Promise<string | undefined> {
  if (!isAhead) isPressed = true;
  if (waiting) return waiting;
  const asked = host.walletToken.obtain(requestToken).catch((failure) => {
    // `requestToken` handles failures of the request itself, so this one comes from the device's storage.
    tellFailure(failure, 'The wallet token was not read', isPressed);
    return undefined;
  });
  waiting = asked;
  // After a logout the next customer must not get the token of this one.
  host.whenCustomerLeaves(forget);
  asked.then(() => waiting === asked && forget());
  return asked;
}

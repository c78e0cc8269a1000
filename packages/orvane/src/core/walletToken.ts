import { host } from '../host';
import { apiPelna } from './clients';
import { tellFailure } from './failure';

/** A press waits for it. */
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
 * What every signature, transfer and swap needs in `orvaneSecret`. It is kept on the device; the first time the
 * authentication service gives it for the login password. Nothing when it couldn't: whoever has pressed for it has been told.
 */
export function getWalletToken({ isAhead = false } = {}): Promise<string | undefined> {
  if (!isAhead) isPressed = true;
  if (waiting) return waiting;
  const asked = host.walletToken.obtain(requestToken).catch((failure) => {
    // The device couldn't open its secure storage.
    tellFailure(failure, 'The wallet token was not read', isPressed);
    return undefined;
  });
  waiting = asked;
  // After a logout the next customer must not get this one's answer.
  host.whenCustomerLeaves(forget);
  asked.then(() => waiting === asked && forget());
  return asked;
}

import { host } from '../host';
import { apiPelna } from './clients';
import { reportFailure } from './failure';

/** Whether the customer has pressed a button that waits for the token, and so has to be told of a failure. */
let isUserWaiting = false;

async function requestToken(): Promise<string | undefined> {
  try {
    const password = host.getLoginPassword();
    const url = `${host.settings.authentication}/api/users/get-orvane-token`;
    const { headers } = await apiPelna.post(url, { password });
    return headers.get('x-orvane-token') ?? undefined;
  } catch (failure) {
    reportFailure(failure, 'The wallet token was refused', isUserWaiting);
    return undefined;
  }
}

let pendingRequest: Promise<string | undefined> | undefined;
const resetRequest = () => {
  pendingRequest = undefined;
  isUserWaiting = false;
};

/**
 * Returns the wallet token, which every signature, transfer and swap needs as `orvaneSecret`. The first time,
 * the authentication service returns it for the login password; after that it is read from the device. If
 * that fails, returns undefined, and a customer who has pressed a button is told why. `isPrefetch` is for
 * requests in advance, before a button is pressed.
 */
export function getWalletAccessToken({ isPrefetch = false } = {}): Promise<string | undefined> {
  if (!isPrefetch) isUserWaiting = true;
  if (pendingRequest) return pendingRequest;
  const request = host.walletAccessToken.obtain(requestToken).catch((failure) => {
    // `requestToken` handles failures of the request itself, so this one comes from the device's storage.
    reportFailure(failure, 'The wallet token was not read', isUserWaiting);
    return undefined;
  });
  pendingRequest = request;
  // After a logout the next customer must not get the token of this one.
  host.onLogout(resetRequest);
  request.then(() => {
    if (pendingRequest === request) resetRequest();
  });
  return request;
}

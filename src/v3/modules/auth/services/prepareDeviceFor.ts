import { setRedirectUserTo } from '@/api/actions/userActions';
import { checkBiometry, resetBiometry } from '@/app/shared/unlock';
import { plainStorage } from '@/platform/plainStorage';
import { loginConstants } from '@/store/constants/loginConstants';
import { storedKeys } from '@/store/constants/storedKeys';
import { customerEmailSelector, isSameEmail } from '@/store/selectors';
import { dispatchDeepLink } from '@/store/slices/deeplinking';
import { type AppThunk, persistor } from '@/store/store';
import type { Credentials } from './credentials';
import { logout } from './logout';
import { totpService } from './totpService';

/**
 * Deletes the data that is on this device for another customer. If there was no other customer, the consent
 * from the sign-up and the link that opened the application belong to the new one, so they are restored.
 */
const replaceCustomer =
  (credentials: Credentials | null): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { app, user, deeplinking } = getState();
    const hasOtherCustomer =
      Boolean(customerEmailSelector(getState())) || app.logged || dispatch(checkBiometry());
    const consent = await plainStorage.getItem(storedKeys.CONSENT_KEY).catch(() => null);

    await dispatch(logout(true));
    // The logout has also deleted the login that is being completed.
    dispatch({ type: loginConstants.REQUEST, payload: { data: credentials } });

    if (hasOtherCustomer) return;
    if (consent) await plainStorage.setItem(storedKeys.CONSENT_KEY, consent).catch(() => undefined);
    dispatch(setRedirectUserTo(user.redirectTo));
    if (deeplinking.uri) dispatch(dispatchDeepLink(deeplinking.uri));
  };

/**
 * Prepares the device for the customer who has just logged in. Their own data stays, for example after their
 * session has expired. The data of another customer is deleted. The PIN stays only if the login was started
 * with it.
 */
export const prepareDeviceFor =
  (credentials: Credentials | null): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { biometry } = getState();
    const ownerEmail = customerEmailSelector(getState());
    const isOwner = ownerEmail ? isSameEmail(ownerEmail, credentials?.username) : biometry.fromPin;
    if (!isOwner) await dispatch(replaceCustomer(credentials));
    else if (!biometry.fromPin) dispatch(resetBiometry());

    // The code generator may be only in storage: if that was locked when the application started, or if the
    // generator was set up in another browser tab.
    const { generator } = await persistor.readStored('keychain');
    if (generator && !getState().keychain.generator) totpService.restoreGenerator(generator);
    // Writes all records, because another browser tab may have changed those that are unchanged here.
    await persistor.writeAll();
  };

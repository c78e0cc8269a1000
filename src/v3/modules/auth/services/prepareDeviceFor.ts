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
 * Prepares the device for the customer who has just logged in. Their own data stays, for example after their
 * session has expired. The data of another customer is deleted. The PIN stays only if the login was started
 * with it.
 */
export const prepareDeviceFor =
  (newcomer: Credentials | null): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { biometry, app, user, deeplinking } = getState();
    const owner = customerEmailSelector(getState());
    const isOwner = owner ? isSameEmail(owner, newcomer?.username) : biometry.fromPin;

    if (!isOwner) {
      const wasNobodyHere = !owner && !app.logged && !dispatch(checkBiometry());
      const consent = await plainStorage.getItem(storedKeys.CONSENT_KEY).catch(() => null);
      await dispatch(logout(true));
      dispatch({ type: loginConstants.REQUEST, payload: { data: newcomer } });
      // No other customer was on this device, so the consent from the sign-up and the link that opened the
      // application belong to this one.
      if (wasNobodyHere) {
        if (consent) await plainStorage.setItem(storedKeys.CONSENT_KEY, consent).catch(() => undefined);
        dispatch(setRedirectUserTo(user.redirectTo));
        if (deeplinking.uri) dispatch(dispatchDeepLink(deeplinking.uri));
      }
    } else if (!biometry.fromPin) dispatch(resetBiometry());

    // The code generator may be only in storage: if that was locked when the application started, or if the
    // generator was set up in another browser tab.
    const { generator } = await persistor.readStored('keychain');
    if (generator && !getState().keychain.generator) totpService.restoreGenerator(generator);
    // Writes all records, because another browser tab may have changed those that are unchanged here.
    await persistor.writeAll();
  };

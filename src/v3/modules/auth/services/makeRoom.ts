import { setRedirectUserTo } from '@/api/actions/userActions';
import { checkBiometry, resetBiometry } from '@/app/shared/unlock';
import { plainStorage } from '@/platform/plainStorage';
import { loginConstants } from '@/store/constants/loginConstants';
import { storedKeys } from '@/store/constants/storedKeys';
import { isSameAddress, ownerSelector } from '@/store/selectors';
import { dispatchDeepLink } from '@/store/slices/deeplinking';
import { type AppThunk, persistor } from '@/store/store';
import type { Credentials } from './credentials';
import { logout } from './logout';
import { totpService } from './totpService';

/**
 * Prepares the device for whoever has just logged in. They find their own records, for example after a session that
 * has expired, and nothing that may be somebody else's. A PIN stays only where it was the way in.
 */
export const makeRoom =
  (newcomer: Credentials | null): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { biometry, app, user, deeplinking } = getState();
    const owner = ownerSelector(getState());
    const isOwner = owner ? isSameAddress(owner, newcomer?.username) : biometry.fromPin;

    if (!isOwner) {
      const wasNobodyHere = !owner && !app.logged && !dispatch(checkBiometry());
      const consent = await plainStorage.getItem(storedKeys.CONSENT_KEY).catch(() => null);
      await dispatch(logout(true));
      dispatch({ type: loginConstants.REQUEST, payload: { data: newcomer } });
      // What they have agreed to at the sign-up, and the link that has brought them here.
      if (wasNobodyHere) {
        if (consent) await plainStorage.setItem(storedKeys.CONSENT_KEY, consent).catch(() => undefined);
        dispatch(setRedirectUserTo(user.redirectTo));
        if (deeplinking.uri) dispatch(dispatchDeepLink(deeplinking.uri));
      }
    } else if (!biometry.fromPin) dispatch(resetBiometry());

    // What makes this phone's codes may lie there alone: locked away at the start, or set up in another tab.
    const { generator } = await persistor.readStored('keychain');
    if (generator && !getState().keychain.generator) totpService.restoreGenerator(generator);
    // Another tab of the browser may have written records that are unchanged here.
    await persistor.writeAll();
  };

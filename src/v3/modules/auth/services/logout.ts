import { clearData } from '@/api/encryptedCache';
import { REQUEST_HOME_MODULES } from '@/api/homeModules';
import { MenuABType } from '@/api/menu';
import { SessionManager } from '@/api/session/SessionManager';
import { emitLogout } from '@/api/userEpoch';
import { segmentSetup } from '@/app/shared/analytics';
import { appQueryClient } from '@/app/shared/queryClient';
import { startNewUnlockEpoch } from '@/app/shared/unlock';
import { hideValidationModal } from '@/app/shared/validationPrompt';
import { walletAccessToken } from '@/app/shared/walletAccessToken';
import { walletSecrets } from '@/app/shared/walletSecrets';
import { errorMonitoring } from '@/platform/errorMonitoring';
import { plainStorage } from '@/platform/plainStorage';
import { push } from '@/platform/push';
import { pushCampaigns } from '@/platform/pushCampaigns';
import { secureStorage } from '@/platform/secureStorage';
import { setChallenge, setLogged } from '@/store/appActions';
import { accountConstants } from '@/store/constants/accountConstants';
import { biometryConstants } from '@/store/constants/biometryConstants';
import { loginConstants } from '@/store/constants/loginConstants';
import { ASYNC_PERSISTED_KEYS } from '@/store/constants/storedKeys';
import { USER_RESET } from '@/store/slice';
import { type AppThunk, persistor } from '@/store/store';
import { deleteKeys } from './biometrics';

/**
 * Clears plain storage, except for the `ASYNC_PERSISTED_KEYS` and the store's own records, which are updated
 * when the store is reset.
 */
async function clearPlainStorage(): Promise<void> {
  const persistedKeys: readonly string[] = ASYNC_PERSISTED_KEYS;
  const isStoreRecord = (key: string) => key.includes('persist');
  const keys = await plainStorage.getAllKeys();
  const keysToRemove = keys.filter((key) => !persistedKeys.includes(key) && !isStoreRecord(key));
  await Promise.all(keysToRemove.map((key) => plainStorage.removeItem(key)));
}

/** Runs one step of the logout. A failure is only reported, so that the next steps still run. */
async function runStep(step: () => unknown): Promise<void> {
  try {
    await step();
  } catch (error) {
    errorMonitoring.report(error, 'logout');
  }
}

/** Deletes the customer's data from this device, except for the code generator. Never rejects. */
const deleteUserData = (): AppThunk<Promise<void>> => async (dispatch) => {
  // Responses to earlier requests belong to the customer who has logged out. Neither the storage nor the
  // store accepts them any more.
  emitLogout();
  // Otherwise an unlock that still waits for its response would log the customer in again.
  startNewUnlockEpoch();
  dispatch(setChallenge(false));
  dispatch({ type: biometryConstants.RESET_BIOMETRY });
  // Stops the push campaigns for this customer. Not awaited, because the service may be slow.
  runStep(() => pushCampaigns.setExternalUserId());
  segmentSetup.forget();
  runStep(push.clear);
  await runStep(deleteKeys);
  await runStep(clearPlainStorage);
  await runStep(() => secureStorage.removeItem('@otp-jwt'));
  await runStep(walletAccessToken.remove);
  await runStep(walletSecrets.clear);
  await Promise.all([...Object.values(MenuABType), REQUEST_HOME_MODULES].map(clearData));
  await runStep(() => appQueryClient.clear());
  // Requests that were sent while the data was being deleted still belong to that customer.
  emitLogout();
  dispatch({ type: USER_RESET });
};

let pendingLogout: Promise<void> | undefined;

/**
 * Resolves when the last logout has ended. A login must wait for this, because the logout would discard the
 * login's response.
 */
export const waitForPendingLogout = async (): Promise<void> => pendingLogout;

/**
 * Ends the session. `full` also deletes the customer's data from this device; without it the PIN can log in
 * again. If a step fails, the others still run, because the customer must not stay logged in after "Log out".
 * Doesn't navigate. Never rejects.
 */
export const logout =
  (full = true): AppThunk<Promise<void>> =>
  (dispatch) => {
    pendingLogout = dispatch(endSession(full));
    return pendingLogout;
  };

const endSession =
  (full: boolean): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(hideValidationModal());
    dispatch({ type: accountConstants.EMPTY_NEEDS_REVALIDATION_KYC });
    dispatch({ type: loginConstants.LOGOUT_REQUEST });
    // Not awaited, because a slow back end must not keep the customer logged in.
    SessionManager.getInstance().closeSession();
    await runStep(() => SessionManager.getInstance().removeTokens());
    if (full) await dispatch(deleteUserData());
    dispatch(setLogged(false));
    dispatch({ type: loginConstants.LOGOUT_SUCCESS });
    if (full) await runStep(persistor.flush);
  };

import { clearData } from '@/api/encryptedCache';
import { REQUEST_HOME_MODULES } from '@/api/homeModules';
import { MenuABType } from '@/api/menu';
import { SessionManager } from '@/api/session/SessionManager';
import { startNewUserEpoch } from '@/api/userEpoch';
import { segmentSetup } from '@/app/shared/analytics';
import { appQueryClient } from '@/app/shared/queryClient';
import { startNewVisit } from '@/app/shared/unlock';
import { hideValidationModal } from '@/app/shared/validationPrompt';
import { walletSecrets } from '@/app/shared/walletSecrets';
import { walletToken } from '@/app/shared/walletToken';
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

/** Everything of the user that lies in plain storage goes; notices already seen and the language stay. */
async function clearPlainStorage(): Promise<void> {
  const kept: readonly string[] = ASYNC_PERSISTED_KEYS;
  const keys = await plainStorage.getAllKeys();
  await Promise.all(
    keys
      .filter((key) => !kept.includes(key) && !key.includes('persist'))
      .map((key) => plainStorage.removeItem(key)),
  );
}

async function step(work: () => unknown): Promise<void> {
  try {
    await work();
  } catch (error) {
    errorMonitoring.report(error, 'logout');
  }
}

/** Forgets everything that the device knows of the user. Never rejects. */
const forgetUser = (): AppThunk<Promise<void>> => async (dispatch) => {
  // Answers still on their way are about a user who has gone: neither storage nor the slices take them.
  startNewUserEpoch();
  // A PIN whose answer is still awaited would sign them in again.
  startNewVisit();
  dispatch(setChallenge(false));
  dispatch({ type: biometryConstants.RESET_BIOMETRY });
  // What is written to this customer reaches the device no more. The service may take its time.
  step(() => pushCampaigns.setExternalUserId());
  segmentSetup.forget();
  step(push.clear);
  await step(deleteKeys);
  await step(clearPlainStorage);
  await step(() => secureStorage.removeItem('@otp-jwt'));
  await step(walletToken.remove);
  await step(walletSecrets.clear);
  await Promise.all([...Object.values(MenuABType), REQUEST_HOME_MODULES].map(clearData));
  await step(() => appQueryClient.clear());
  startNewUserEpoch();
  dispatch({ type: USER_RESET });
};

let ending: Promise<void> | undefined;

/** A login that doesn't wait for this loses its answer to the logout before it. */
export const whenLoggedOut = async (): Promise<void> => ending;

/**
 * Ends the session. `full` also forgets everything that the device knows of the user; without it the PIN can
 * log in again. No step that fails keeps the others from running: nobody may stay logged in after "Log out".
 * It never navigates and never rejects.
 */
export const logout =
  (full = true): AppThunk<Promise<void>> =>
  (dispatch) => {
    ending = dispatch(endSession(full));
    return ending;
  };

const endSession =
  (full: boolean): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(hideValidationModal());
    dispatch({ type: accountConstants.EMPTY_NEEDS_REVALIDATION_KYC });
    dispatch({ type: loginConstants.LOGOUT_REQUEST });
    // The sign-off goes its own way: a slow service must not keep anybody logged in.
    SessionManager.getInstance().closeSession();
    await step(() => SessionManager.getInstance().removeTokens());
    if (full) await dispatch(forgetUser());
    dispatch(setLogged(false));
    dispatch({ type: loginConstants.LOGOUT_SUCCESS });
    if (full) await step(persistor.flush);
  };

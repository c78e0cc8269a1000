import { endpoints } from '@/api/endpoints';
import { type LoadOutcome, load } from '@/api/load';
import { createRequestConfig } from '@/api/request/APIConfig';
import { EventsManager } from '@/app/shared/analyticsNamedEvents';
import { leavePublicScreen } from '@/app/shared/enterHome';
import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import { plainStorage } from '@/platform/plainStorage';
import { requestConventions } from '@/store/constants/backendTexts';
import { domains } from '@/store/constants/links';
import { registerConstants } from '@/store/constants/registerConstants';
import type { AppAction } from '@/store/slice';
import type { RegisterForm } from '@/store/slices/register';
import type { AppThunk } from '@/store/store';
import { getAdvertisingIdOrZeros } from './advertisingId';
import { withFailureToast } from './failureToasts';

/** How long a failure is shown before the sign-up closes. */
const FAILURE_DISPLAY_MS = 2_000;

export const saveData = (data: Partial<RegisterForm>): AppAction => ({
  type: registerConstants.SAVE_DATA,
  payload: { data },
});

export const setThemeRegister = (theme: string): AppAction => ({
  type: registerConstants.SET_THEME,
  payload: { data: theme },
});

export const resetReducer = (): AppAction => ({ type: registerConstants.RESET_REDUCER, payload: {} });

const registerSuccess = (register: unknown) => ({ type: registerConstants.REGISTER_SUCCESS, register });

/**
 * Sends the sign-up, with the promotion code if one was found valid. "done" means that the account exists and
 * its e-mail address must be confirmed. A refusal leads back to the first screen. A lost response leads to
 * the login, where the customer can find out whether the account exists.
 */
export const registerAction =
  (data: RegisterForm, referralCode?: string): AppThunk<Promise<LoadOutcome['status']>> =>
  async (dispatch, getState) => {
    const { promotion } = getState();
    const promotionCode = promotion.validated ? promotion.stored.promotion_code : undefined;
    const query = promotionCode ? `?promotion_code=${encodeURIComponent(promotionCode)}` : '';
    const headers = referralCode
      ? { [requestConventions.REFERRAL_HEADER]: encodeURIComponent(referralCode) }
      : undefined;

    const outcome = await dispatch(
      load({
        request: registerConstants.REGISTER_REQUEST,
        send: async (api) =>
          api.post(`${endpoints.registerUrl}${query}`, {
            ...data,
            advertising_id: await getAdvertisingIdOrZeros(),
          }),
        success: ({ data }) => registerSuccess(data),
        failure: registerConstants.REGISTER_FAILURE,
        config: () => createRequestConfig({ extraHeaders: headers }),
        changes: { messageKey: 'unknown_outcome_of_sign_up' },
      }),
    );

    if (outcome.status === 'done') {
      plainStorage.setItem('emailRegister', data.username).catch(() => undefined);
      if (promotionCode) EventsManager.getEvents()?.promotionRegisterEvent(data.username, promotionCode);
    } else if (outcome.status === 'unknown') {
      leavePublicScreen('Login');
    } else {
      if (outcome.status === 'refused')
        showToast(outcome.isShown ? i18n.t('error_handler_title') : outcome.reason);
      setTimeout(leavePublicScreen, FAILURE_DISPLAY_MS);
    }
    return outcome.status;
  };

/** Confirms the e-mail address of a new account. `key` comes from the link in the confirmation e-mail. */
export const confirmEmail = (key: string) =>
  load({
    request: registerConstants.CONFIRM_EMAIL_REQUEST,
    send: (api) =>
      api.post(endpoints.confirmEmailUrl, { key, redirect_url: `https://${domains.APP_DOMAIN}` }),
    success: registerConstants.CONFIRM_EMAIL_SUCCESS,
    failure: registerConstants.CONFIRM_EMAIL_FAILURE,
    config: () => createRequestConfig(),
  });

export const resendEmail = (email: string) =>
  load({
    request: registerConstants.RESEND_EMAIL_REQUEST,
    send: (api) => withFailureToast(api.post(endpoints.resendEmailUrl, { email })),
    success: registerConstants.CONFIRM_EMAIL_SUCCESS,
    failure: registerConstants.CONFIRM_EMAIL_FAILURE,
    config: () => createRequestConfig(),
  });

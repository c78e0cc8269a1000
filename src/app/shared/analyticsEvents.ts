import type { AnalyticsEvent } from './analytics';

type Params = Record<string, unknown>;

export const actionEvent = (name: string, params?: Params): AnalyticsEvent => ({ segment: { name, params } });
export const viewEvent = (name: string, params?: Params): AnalyticsEvent => ({
  segmentView: { name, params },
});

export const VIEW_FIRST_LOGIN = viewEvent('view_first_login');
export const SELECT_FIRST_LOGIN_CONTINUE = actionEvent('select_first_login_continue');
export const VIEW_LOGIN_EMAIL = viewEvent('view_login_email');
export const SELECT_LOGIN_CONTINUE = actionEvent('select_login_continue');
export const SELECT_LOGIN_SIGNUP = actionEvent('select_login_signup');
export const VIEW_SIGNUP_PASSWORD = viewEvent('view_signup_password');
export const VIEW_LOGIN_PIN = viewEvent('view_login_pin');
export const SELECT_LOGIN_PIN_CHANGE_USER = actionEvent('select_login_pin_change_user');
export const VIEW_CHANGE_USER = viewEvent('view_change_user');
export const SELECT_CHANGE_USER_CONTINUE = actionEvent('select_change_user_continue');
export const SELECT_CHANGE_USER_CANCEL = actionEvent('select_change_user_cancel');
export const VIEW_LOGIN_2FA_INPUT = viewEvent('view_login_2fa_input');
export const INPUT_ACCESS_2FA = actionEvent('input_access_2fa', { step: 'put_2fa_code', option: 'sms' });

const response2faEvent = (status: 'success' | 'failure', status_code: string) =>
  actionEvent('response_access_2fa', { step: 'put_2fa_code', option: 'sms', status, status_code });

export const RESPONSE_ACCESS_2FA = response2faEvent('success', 'success');
export const RESPONSE_ACCESS_2FA_ERROR_USER = response2faEvent('failure', 'user_error');
export const RESPONSE_ACCESS_2FA_ERROR_BACK = response2faEvent('failure', 'backend_err');

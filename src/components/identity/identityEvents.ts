import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';

export const SELECT_SIGNUP_VERIFY_EMAIL_CONTINUE = actionEvent('select_signup_verify_email_continue');
export const SELECT_SIGNUP_VERIFY_EMAIL_NO_RECEIVE = actionEvent('select_signup_verify_email_no_receive');
export const SELECT_LOGIN_2FA_MORE = viewEvent('select_login_2fa_more');

/** `options` are the methods that are shown. */
export const viewLogin2fa = (options: readonly unknown[]) => viewEvent('view_login_2fa', { options });
export const viewLogin2faFullOption = (options: readonly unknown[]) =>
  viewEvent('view_login_2fa_full_option', { options });

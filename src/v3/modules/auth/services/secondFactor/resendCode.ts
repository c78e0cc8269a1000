import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import type { TwoFactorMethod } from '@/store/slices/login';
import { store } from '@/store/store';
import { sendToken } from '../secondFactorCodeActions';
import { getMethodInfo } from './parseMethods';

/** Requests another code. Once it was sent, tells the customer where it arrives. */
export async function resendCode(
  method: TwoFactorMethod,
  showMessage: (text: string) => unknown = showToast,
) {
  const outcome = await store.dispatch(sendToken(method));
  const messageKey = getMethodInfo(method.method)?.messageKey;
  if (outcome?.status === 'done' && messageKey) showMessage(i18n.t(messageKey));
}

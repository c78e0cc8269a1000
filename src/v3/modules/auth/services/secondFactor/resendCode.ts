import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import type { TwoFactorMethod } from '@/store/slices/login';
import { store } from '@/store/store';
import { sendToken } from '../loginActions';
import { methodLook } from './parseMethods';

/** Requests another code. Once it was sent, tells the customer where it arrives. */
export async function resendCode(method: TwoFactorMethod, tell: (text: string) => unknown = showToast) {
  const outcome = await store.dispatch(sendToken(method));
  const messageKey = methodLook(method.method)?.messageKey;
  if (outcome?.ended === 'done' && messageKey) tell(i18n.t(messageKey));
}

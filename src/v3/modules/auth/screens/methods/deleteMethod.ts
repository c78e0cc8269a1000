import { change } from '@/api/change';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { getRouteKeyBelowLock, isLockOrCodeScreen, navigationService } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import { isSameEmail } from '@/store/selectors';
import type { TwoFactorMethod } from '@/store/slices/login';
import { store } from '@/store/store';
import { MethodTypes, OtpActionType } from '../../services/secondFactor/methodTypes';
import { reloadMethods } from '../../services/secondFactor/twoFactorQueries';
import { delete2faMethod, isMethodGone } from '../../services/secondFactor/twoFactorService';
import { isGeneratorOf, resetKeychain } from '../../services/totpService';

/** The code that `ServiceResponse` gives to a 400, with which the back end refuses a one-time code. */
const REFUSED_OTP = '0003';

/** Asks the customer for a one-time code and deletes the second factor with it. */
export function confirmDelete(method: TwoFactorMethod): void {
  navigationService.push('OtpActionValidatonList', {
    actionType: OtpActionType.DELETE_2FA,
    handleAction: (code) => deleteMethod(method, code),
  });
  logEvent(actionEvent('select_2fa_disabled', { method: method.method }));
}

/** Deletes the second factor. Returns false only if the back end refuses the code. */
async function deleteMethod(method: TwoFactorMethod, code: string): Promise<boolean> {
  const screen = getRouteKeyBelowLock(isLockOrCodeScreen);
  const outcome = await change({ reload: () => reloadMethods }, () =>
    delete2faMethod(method.persistent_id, code),
  );
  if (outcome.status === 'skipped') return true;

  // The customer waits for this check, so it runs only where its result matters: for the application's own
  // code generator, and after a 404.
  const isApp = method.method === MethodTypes.APP;
  const isNotFound = outcome.status === 'refused' && outcome.failure.status === 404;
  const needsCheck = isNotFound || (outcome.status === 'done' && isApp);
  const isGone = needsCheck && (await isMethodGone(method.persistent_id));

  if (outcome.status === 'refused' && !isGone) {
    if (outcome.failure.data.code === REFUSED_OTP) return false;
    showToast(i18n.t('delete_2fa_method_error'));
    return true;
  }
  // It was deleted on another device, and the list below this screen still shows it.
  if (isGone && isNotFound) reloadMethods();
  if (isGone && isApp) removeOwnGenerator(method);
  if (isGone || outcome.status === 'done') showToast(i18n.t('delete_2fa_method_ok'));
  // If the outcome is unknown, the list shows whether the second factor was deleted.
  const hasLeft = getRouteKeyBelowLock(isLockOrCodeScreen) !== screen;
  if (!hasLeft) navigationService.navigate('ListMethods2fa');
  return true;
}

/**
 * Removes this device's code generator if it belongs to the deleted second factor, because its codes are no
 * longer valid. The generator stays if it belongs to another customer or to another second factor, for
 * example if the deleted one was never set up completely. So does a generator of an earlier version, because it
 * doesn't name its second factor.
 */
function removeOwnGenerator(deletedMethod: TwoFactorMethod): void {
  const { keychain, account } = store.getState();
  const { generator } = keychain;
  const isOwn = isSameEmail(generator?.username, account.data?.username);
  if (generator && isOwn && isGeneratorOf(generator, deletedMethod)) store.dispatch(resetKeychain());
}

import { change } from '@/api/change';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { navigationService } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import type { TwoFactorMethod } from '@/store/slices/login';
import { store } from '@/store/store';
import { MethodTypes, OtpActionType } from '../../services/secondFactor/methodTypes';
import { reloadMethods } from '../../services/secondFactor/twoFactorQueries';
import { delete2faMethod, isMethodGone } from '../../services/secondFactor/twoFactorService';
import { isGeneratorOf, totpService } from '../../services/totpService';

const REFUSED_CODE = '0003';

/** Asks the customer for a one-time code and deletes the second factor with it. */
export function confirmDelete(method: TwoFactorMethod): void {
  const handleAction = async (code: string): Promise<boolean> => {
    const outcome = await change({ reload: () => reloadMethods }, () =>
      delete2faMethod(method.persistent_id, code),
    );
    const isApp = method.method === MethodTypes.APP;
    // The customer waits for this check, so it runs only where its result matters: for the application's own
    // code generator, and after a 404.
    const mayBeGone =
      outcome.status === 'done' ? isApp : outcome.status === 'refused' && outcome.failure.status === 404;
    const isGone = mayBeGone && (await isMethodGone(method.persistent_id));
    if (outcome.status === 'refused' && !isGone) {
      if (outcome.failure.data.code === REFUSED_CODE) return false;
      showToast(i18n.t('delete_2fa_method_error'));
      return true;
    }
    if (outcome.status === 'done' || isGone) {
      if (isGone && isApp) dropOwnGenerator(method);
      showToast(i18n.t('delete_2fa_method_ok'));
    }
    // If the outcome is unknown, the list shows whether the second factor was deleted.
    if (outcome.status !== 'skipped') navigationService.navigate('ListMethods2fa');
    return true;
  };
  navigationService.push('OtpActionValidatonList', {
    actionType: OtpActionType.DELETE_2FA,
    handleAction,
  });
  logEvent(actionEvent('select_2fa_disabled', { method: method.method }));
}

/**
 * Removes this device's code generator if it belongs to the deleted second factor, because its codes are no
 * longer valid. The generator stays if it belongs to another customer or to another second factor, for
 * example if the deleted one was never set up completely.
 */
function dropOwnGenerator(deleted: TwoFactorMethod): void {
  const { totp, keychain, account } = store.getState();
  const own = totpService.getGenerator(totp, keychain, account.data);
  if (own && isGeneratorOf(own, deleted)) totpService.removeGenerator();
}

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

/** Deletes a second factor, once a code has proved that it is the user's to delete. */
export function confirmDelete(method: TwoFactorMethod): void {
  const handleAction = async (code: string): Promise<boolean> => {
    const outcome = await change({ readAgain: () => reloadMethods }, () =>
      delete2faMethod(method.persistent_id, code),
    );
    const isApp = method.method === MethodTypes.APP;
    // Nobody waits for the list where it decides nothing.
    const mayBeGone =
      outcome.ended === 'done' ? isApp : outcome.ended === 'refused' && outcome.failure.status === 404;
    const isGone = mayBeGone && (await isMethodGone(method.persistent_id));
    if (outcome.ended === 'refused' && !isGone) {
      if (outcome.failure.data.code === REFUSED_CODE) return false;
      showToast(i18n.t('delete_2fa_method_error'));
      return true;
    }
    if (outcome.ended === 'done' || isGone) {
      if (isGone && isApp) dropOwnGenerator(method);
      showToast(i18n.t('delete_2fa_method_ok'));
    }
    // The list tells the truth.
    if (outcome.ended !== 'skipped') navigationService.navigate('ListMethods2fa');
    return true;
  };
  navigationService.push('OtpActionValidatonList', {
    actionType: OtpActionType.DELETE_2FA,
    handleAction,
  });
  logEvent(actionEvent('select_2fa_disabled', { method: method.method }));
}

/**
 * The codes of a deleted generator open nothing any more; somebody else's generator stays. So does the customer's own when what
 * was deleted is another one, such as a try that was left half-way.
 */
function dropOwnGenerator(deleted: TwoFactorMethod): void {
  const { totp, keychain, account } = store.getState();
  const own = totpService.getGenerator(totp, keychain, account.data);
  if (own && isGeneratorOf(own, deleted)) totpService.removeGenerator();
}

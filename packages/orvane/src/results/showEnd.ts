import { t } from '../core/t';
import { host } from '../host';
import type { WalletRouteParams } from '../navigation/routes';
import { SCREENS } from '../navigation/screens';
import { walletNavigation } from '../navigation/walletNavigation';
import { generateEllipsis } from '../ui/formats';

type Success = WalletRouteParams['SuccessScreen'];
type Failure = NonNullable<WalletRouteParams['ErrorScreen']>;

const ADDRESS = /^0x[\da-f]{40}$/i;

/** What is on its way, and to whom. */
export function describeSuccess({ amount = '', currency = '', address = '', subtitle }: Success): string {
  const recipient = ADDRESS.test(address) ? generateEllipsis({ text: address, to: 4, from: 4 }) : address;
  return subtitle ?? t('orvane_mobile_trx_success_subtitle', { amount, currency, address: recipient });
}

const describeFailure = ({ error }: Failure) => error ?? t('unknown_outcome_of_money');

/**
 * A movement has succeeded: a page in the place of its screen says so. Whoever has left that hears the same in a toast,
 * since a page would cover what they are doing by now.
 */
export function showSuccess(key: string, success: Success): void {
  if (!walletNavigation.end(key, SCREENS.SUCCESS, success)) host.showToast(describeSuccess(success));
}

/** The same for one that has failed, or of which nobody knows. */
export function showFailure(key: string, failure: Failure): void {
  if (!walletNavigation.end(key, SCREENS.ERROR, failure)) host.showToast(describeFailure(failure));
}

/** The same for screens that go on afterwards: the page lies over them. */
export function showFailureOver(key: string, failure: Failure): void {
  if (walletNavigation.isInFront(key)) walletNavigation.navigate(SCREENS.ERROR, failure);
  else host.showToast(describeFailure(failure));
}

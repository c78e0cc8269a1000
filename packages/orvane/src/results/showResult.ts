import { t } from '../core/t';
import { host } from '../host';
import type { WalletRouteParams } from '../navigation/routes';
import { SCREENS } from '../navigation/screens';
import { walletNavigation } from '../navigation/walletNavigation';
import { generateEllipsis } from '../ui/formats';

type Success = WalletRouteParams['SuccessScreen'];
type Failure = NonNullable<WalletRouteParams['ErrorScreen']>;

const ADDRESS = /^0x[\da-f]{40}$/i;

/** Returns `subtitle` or, without one, a sentence about what was sent to whom. */
export function describeSuccess({ amount = '', currency = '', address = '', subtitle }: Success): string {
  const recipient = ADDRESS.test(address) ? generateEllipsis({ text: address, to: 4, from: 4 }) : address;
  return subtitle ?? t('orvane_mobile_trx_success_subtitle', { amount, currency, address: recipient });
}

const describeFailure = ({ error }: Failure) => error ?? t('lost_wallet_payment_advice');

/**
 * Shows a toast if the customer has left the screen, since a result page would cover what they are doing now.
 */
export function showToastIfLeft(key: string, text: string): void {
  if (walletNavigation.hasLeft(key)) host.showToast(text);
}

/** Replaces the screen with the success page. If the customer has left the screen, shows a toast. */
export function showSuccess(key: string, success: Success): void {
  showToastIfLeft(key, describeSuccess(success));
  walletNavigation.replaceScreen(key, SCREENS.SUCCESS, success);
}

/** Like `showSuccess`, for a transaction that has failed or whose outcome is unknown. */
export function showFailure(key: string, failure: Failure): void {
  showToastIfLeft(key, describeFailure(failure));
  walletNavigation.replaceScreen(key, SCREENS.ERROR, failure);
}

/** Opens the error page over a screen that stays in use. Shows a toast if that screen isn't in front. */
export function showFailureOver(key: string, failure: Failure): void {
  if (walletNavigation.isInFront(key)) walletNavigation.navigate(SCREENS.ERROR, failure);
  else host.showToast(describeFailure(failure));
}

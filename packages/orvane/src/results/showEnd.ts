import { isInDoubt } from '../core/movement';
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

/** Of a movement that may have happened. Nobody is promised news that they have had, or that won't come. */
export const doubtKeyOf = (isStillFoundOut: boolean) =>
  isStillFoundOut ? 'unknown_outcome_of_money' : 'lost_payment_advice';

const describeFailure = ({ error }: Failure) => error ?? t(doubtKeyOf(isInDoubt()));

/** For whoever has left the screen of the key: a page would cover what they are doing by now. */
export function tellIfLeft(key: string, text: string): void {
  if (walletNavigation.hasLeft(key)) host.showToast(text);
}

/** A movement has succeeded: a page in the place of its screen says so, or a toast. */
export function showSuccess(key: string, success: Success): void {
  tellIfLeft(key, describeSuccess(success));
  walletNavigation.end(key, SCREENS.SUCCESS, success);
}

/** The same for one that has failed, or of which nobody knows. */
export function showFailure(key: string, failure: Failure): void {
  tellIfLeft(key, describeFailure(failure));
  walletNavigation.end(key, SCREENS.ERROR, failure);
}

/** The same for screens that go on afterwards: the page lies over them. */
export function showFailureOver(key: string, failure: Failure): void {
  if (walletNavigation.hasLeft(key) || !walletNavigation.isInFront(key))
    host.showToast(describeFailure(failure));
  else walletNavigation.navigate(SCREENS.ERROR, failure);
}

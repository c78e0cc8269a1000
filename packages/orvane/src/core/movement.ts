import { host } from '../host';
import { t } from './t';

/**
 * Coins leave the wallet one movement at a time, whichever screen asks, and also after a restart. Nothing when an earlier
 * one may still be on its way: the customer has been told, and nothing was sent. Nothing either when the customer has left
 * the device meanwhile: whoever is there by now isn't told of it.
 */
export async function moveAlone<Outcome>(send: () => Promise<Outcome>): Promise<Outcome | undefined> {
  const end = await host.noteMovement();
  if (!end) {
    host.showToast(t('earlier_payment_under_way'));
    return undefined;
  }
  let hasLeft = false;
  host.whenCustomerLeaves(() => {
    hasLeft = true;
  });
  const outcome = await send().finally(end);
  return hasLeft ? undefined : outcome;
}

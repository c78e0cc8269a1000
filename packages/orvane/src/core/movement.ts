import { host } from '../host';
import { t } from './t';

/**
 * Coins leave the wallet one movement at a time, whichever screen asks, and also after a restart. Nothing when an earlier
 * one may still be on its way: the customer has been told, and nothing was sent.
 */
export async function moveAlone<Outcome>(send: () => Promise<Outcome>): Promise<Outcome | undefined> {
  const end = await host.noteMovement();
  if (end) return send().finally(end);
  host.showToast(t('earlier_payment_under_way'));
  return undefined;
}

import { host } from '../host';
import { t } from './t';

let moving: object | undefined;
const forget = () => {
  moving = undefined;
};

/**
 * Coins leave the wallet one movement at a time, whichever screen asks. Nothing when an earlier one has no answer yet: the
 * customer has been told, and nothing was sent.
 */
export async function moveAlone<Outcome>(send: () => Promise<Outcome>): Promise<Outcome | undefined> {
  if (moving) {
    host.showToast(t('earlier_payment_under_way'));
    return undefined;
  }
  const movement = {};
  moving = movement;
  // The next customer waits for nobody.
  host.whenCustomerLeaves(forget);
  return send().finally(() => moving === movement && forget());
}

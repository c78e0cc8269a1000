import { ApiFailure } from '@/api/request/answer';
import { i18n } from '@/i18n/i18n';
import type { Withdrawal } from './routes';

/** Returns the destination of a withdrawal in the form that its gateway expects. */
export function gatewayData({ gateway, bankAccount, email, pixKey }: Withdrawal): Record<string, string> {
  switch (gateway) {
    case 'bank-transfer':
    case 'bank-transfer-cvu':
      return bankAccount ? { bank_account: bankAccount } : {};
    case 'pix':
      return pixKey ? { pix_key: pixKey } : {};
    case 'mercadopago':
      return email ? { email } : {};
    default:
      return {};
  }
}

const NOT_FOUND = 404;

/** Whether the receiver no longer exists, for example because it was deleted on another device. */
export const isReceiverGone = ({ status }: ApiFailure): boolean => status === NOT_FOUND;

/** Replaces the back end's "Not found." with a text that says what wasn't found. */
export async function explainRefusal<Result>(request: Promise<Result>): Promise<Result> {
  return request.catch((failure) => {
    const isMissingReceiver = failure instanceof ApiFailure && isReceiverGone(failure);
    if (!isMissingReceiver) throw failure;
    throw new ApiFailure({ detail: i18n.t('receiver_not_found') }, NOT_FOUND);
  });
}

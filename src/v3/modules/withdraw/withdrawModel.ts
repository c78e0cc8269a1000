import { ApiFailure } from '@/api/request/answer';
import { i18n } from '@/i18n/i18n';
import type { Withdrawal } from './routes';

/** How each gateway is told where the money goes. */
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

/** The receiver was deleted, on another device, say. */
export const isReceiverGone = ({ status }: ApiFailure): boolean => status === NOT_FOUND;

/** The back end's own "Not found." doesn't tell the customer what. */
export async function explainRefusal<Answer>(sending: Promise<Answer>): Promise<Answer> {
  return sending.catch((failure) => {
    if (!(failure instanceof ApiFailure && isReceiverGone(failure))) throw failure;
    throw new ApiFailure({ detail: i18n.t('receiver_not_found') }, NOT_FOUND);
  });
}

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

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

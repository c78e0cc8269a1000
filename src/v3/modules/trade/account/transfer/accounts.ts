import { WALLETS, type WalletKey } from '@/store/constants/tradeOrders';

/** Names of products, the same in every language. */
export const accountNames: Record<WalletKey, string> = {
  [WALLETS.ZELTO.key]: 'Wallet',
  [WALLETS.VEX_MARQ.key]: 'Trade',
};

import { useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { useRefreshAfterPayment } from '../core/balances';
import { useRefreshExchangeBalances } from '../core/exchangeReads';
import { trackPendingPayment } from '../core/pendingPayments';
import { type ExchangeFees, type ExchangeMovement, host } from '../host';
import type { WalletRouteParams } from '../navigation/routes';
import { walletNavigation } from '../navigation/walletNavigation';
import { showSuccess } from '../results/showResult';

interface CashInOptions {
  movement: Pick<ExchangeMovement, 'body' | 'secondFactor'>;
  /** Returns the parameters of the success screen. */
  getSuccess: (payment: { hasCode: boolean }) => WalletRouteParams['SuccessScreen'];
}

/**
 * Returns a function that moves money or coins from the exchange account to the wallet. Unless the exchange
 * refuses, the balances of both are reloaded afterwards.
 */
export function useCashIn(fees: ExchangeFees) {
  const { key } = useRoute();
  const { isPending, move } = host.useExchangeMovement(fees);
  const refreshExchange = useRefreshExchangeBalances();
  const refreshWallet = useRefreshAfterPayment();
  useEffect(() => (isPending ? trackPendingPayment() : undefined), [isPending]);

  const refreshBalances = () => {
    refreshExchange();
    refreshWallet();
  };
  const cashIn = ({ movement, getSuccess }: CashInOptions) =>
    move({
      ...movement,
      onDone(payment) {
        refreshBalances();
        showSuccess(key, getSuccess(payment));
      },
      // If the outcome is unknown, leaves the screen: another press of the button could pay twice. The
      // history shows whether the payment was made.
      onOutcomeUnknown() {
        refreshBalances();
        walletNavigation.leave(key);
      },
    });
  return { isPending, cashIn };
}

import { useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { useRefreshAfterPayment } from '../core/balances';
import { useRefreshExchangeBalances } from '../core/exchangeReads';
import { trackPendingPayment } from '../core/pendingPayments';
import { t } from '../core/t';
import { type ExchangeMovement, host } from '../host';
import type { WalletRouteParams } from '../navigation/routes';
import { walletNavigation } from '../navigation/walletNavigation';
import { showSuccess } from '../results/showResult';

/**
 * The fees that the customer has agreed to, and a function that loads the current values of the same fees.
 */
interface Fees {
  agreed: readonly string[];
  fetchFresh: () => Promise<readonly (string | undefined)[]>;
}

/**
 * Whether the fees are still those that the customer has agreed to. If not, or if they can't be loaded, a
 * toast tells why nothing was sent.
 */
async function areFeesUnchanged({ agreed, fetchFresh }: Fees): Promise<boolean> {
  const now = await fetchFresh().catch(() => undefined);
  if (now && agreed.every((fee, index) => fee === now[index])) return true;
  host.showToast(t(now ? 'terms_have_changed' : 'terms_not_loaded'));
  return false;
}

/**
 * Returns a function that moves money or coins from the exchange account to the wallet. Unless the exchange
 * refuses, the balances of both are reloaded afterwards.
 */
export function useCashIn() {
  const { key } = useRoute();
  const { isPending, move } = host.useExchangeMovement();
  const refreshExchange = useRefreshExchangeBalances();
  const refreshWallet = useRefreshAfterPayment();
  useEffect(() => (isPending ? trackPendingPayment() : undefined), [isPending]);
  const refreshBalances = () => {
    refreshExchange();
    refreshWallet();
  };
  const cashIn = (
    movement: Pick<ExchangeMovement, 'body' | 'secondFactor'>,
    fees: Fees,
    success: WalletRouteParams['SuccessScreen'],
  ) =>
    move({
      ...movement,
      isStillValid: () => areFeesUnchanged(fees),
      onDone() {
        refreshBalances();
        showSuccess(key, success);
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

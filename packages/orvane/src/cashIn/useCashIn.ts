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

interface Fees {
  /** The fees that the customer has agreed to. */
  agreed: readonly string[];
  /** Loads the current values of the same fees, in the same order. */
  fetchFresh: () => Promise<readonly (string | undefined)[]>;
}

/**
 * Whether the fees are still those that the customer has agreed to. If not, or if they can't be loaded, a
 * toast tells why nothing was sent.
 */
async function checkFeesUnchanged({ agreed, fetchFresh }: Fees): Promise<boolean> {
  const currentFees = await fetchFresh().catch(() => undefined);
  if (!currentFees) {
    host.showToast(t('terms_not_loaded'));
    return false;
  }
  const areUnchanged = agreed.every((fee, index) => fee === currentFees[index]);
  if (!areUnchanged) host.showToast(t('terms_have_changed'));
  return areUnchanged;
}

interface CashInOptions {
  movement: Pick<ExchangeMovement, 'body' | 'secondFactor'>;
  fees: Fees;
  /** Parameters of the success screen. */
  success: WalletRouteParams['SuccessScreen'];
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
  const cashIn = ({ movement, fees, success }: CashInOptions) =>
    move({
      ...movement,
      isStillValid: () => checkFeesUnchanged(fees),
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

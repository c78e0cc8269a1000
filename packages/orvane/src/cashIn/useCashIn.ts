import { useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { useFollowBalances } from '../core/balances';
import { useRefreshExchangeBalances } from '../core/exchangeReads';
import { noteAwaited } from '../core/movement';
import { t } from '../core/t';
import { type ExchangeMovement, host } from '../host';
import type { WalletRouteParams } from '../navigation/routes';
import { walletNavigation } from '../navigation/walletNavigation';
import { showSuccess } from '../results/showEnd';

/** What is taken of the money: what the customer has agreed to, and the same as it is now. */
interface Fees {
  agreed: readonly string[];
  readNow: () => Promise<readonly (string | undefined)[]>;
}

/** Whether the customer has read the fees of now. Else they are told why nothing was sent. */
async function doHold({ agreed, readNow }: Fees): Promise<boolean> {
  const now = await readNow().catch(() => undefined);
  if (now && agreed.every((fee, index) => fee === now[index])) return true;
  host.showToast(t(now ? 'terms_have_changed' : 'terms_not_loaded'));
  return false;
}

/** Moves money of the exchange account into the wallet. Unless it was refused, both sides' balances are read again. */
export function useCashIn() {
  const { key } = useRoute();
  const { isMoving, move } = host.useExchangeMovement();
  const refreshExchange = useRefreshExchangeBalances();
  const followWallet = useFollowBalances();
  useEffect(() => (isMoving ? noteAwaited() : undefined), [isMoving]);
  const readAgain = () => {
    refreshExchange();
    followWallet();
  };
  const cashIn = (
    movement: Pick<ExchangeMovement, 'body' | 'secondFactor'>,
    fees: Fees,
    success: WalletRouteParams['SuccessScreen'],
  ) =>
    move({
      ...movement,
      holds: () => doHold(fees),
      onDone() {
        readAgain();
        showSuccess(key, success);
      },
      // Leaves the screen, since another press could do it twice. The history tells whether it was done.
      onUnknown() {
        readAgain();
        walletNavigation.leave(key);
      },
    });
  return { isMoving, cashIn };
}

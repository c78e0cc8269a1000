import { useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { useFollowBalances } from '../core/balances';
import { useRefreshExchangeBalances } from '../core/exchangeReads';
import { noteAwaited } from '../core/movement';
import { type ExchangeMovement, host } from '../host';
import type { WalletRouteParams } from '../navigation/routes';
import { walletNavigation } from '../navigation/walletNavigation';
import { showSuccess } from '../results/showEnd';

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
    success: WalletRouteParams['SuccessScreen'],
  ) =>
    move({
      ...movement,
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

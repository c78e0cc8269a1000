import { useKnownBalance } from '@/money/balances/useBalanceOf';
import { changeNameForIcons, removeFirstWord } from '@/money/yields/defiModel';
import { useInvestmentDetail } from '@/money/yields/useDefi';
import { amountFormat } from './amountModel';
import { movementEvents } from './defiEvents';

interface Place {
  isCashin: boolean;
  crypto: string;
  protocol: string;
}

/** Between which places coins are to move, and how many there are. */
export function useMovementPlace({ isCashin, crypto, protocol }: Place) {
  const coin = removeFirstWord(crypto);
  const { investment, opportunity } = useInvestmentDetail({ crypto, protocol });
  const { balance: wallet, state, retry } = useKnownBalance(coin);
  const source = isCashin ? wallet : investment?.crypto_amount;
  return {
    coin,
    protocolName: changeNameForIcons(protocol),
    investment,
    opportunity,
    /** Exactly eight decimals; nothing while it isn't known. */
    balance: source === undefined ? undefined : amountFormat(source),
    isBalanceLoading: isCashin && state === 'loading',
    retryBalance: retry,
    events: movementEvents[isCashin ? 'deposit' : 'withdrawal'],
  };
}

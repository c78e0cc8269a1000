import { useKnownBalance } from '@/money/balances/useBalanceOf';
import { stateOfAll } from '@/money/readings/readingState';
import { useReadings } from '@/money/readings/useReadings';
import { changeNameForIcons, removeFirstWord } from '@/money/yields/defiModel';
import { defiReading } from '@/money/yields/defiReading';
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
  const lists = useReadings(defiReading);
  const { balance: wallet, ...holding } = useKnownBalance(coin);
  const source = isCashin ? wallet : investment?.crypto_amount;
  return {
    coin,
    protocolName: changeNameForIcons(protocol),
    investment,
    opportunity,
    /** Exactly eight decimals; nothing while it isn't known. */
    balance: source === undefined ? undefined : amountFormat(source),
    state: isCashin ? stateOfAll([lists.state, holding.state]) : lists.state,
    retry: () => Promise.all([lists.retry(), isCashin && holding.retry()]),
    events: movementEvents[isCashin ? 'deposit' : 'withdrawal'],
  };
}

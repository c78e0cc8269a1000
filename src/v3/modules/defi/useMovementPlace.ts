import { useKnownBalance } from '@/money/balances/useBalanceOf';
import { stateOfAll } from '@/money/readings/readingState';
import { useReadings } from '@/money/readings/useReadings';
import { changeNameForIcons, removeFirstWord } from '@/money/yields/defiModel';
import { investmentsReading, offersReading } from '@/money/yields/defiReading';
import { useInvestmentDetail } from '@/money/yields/useDefi';
import { amountFormat } from './amountModel';
import { movementEvents } from './defiEvents';

interface Place {
  isCashin: boolean;
  crypto: string;
  protocol: string;
  id?: number;
}

/** Between which places coins are to move, and how many there are. */
export function useMovementPlace({ isCashin, crypto, protocol, id }: Place) {
  const coin = removeFirstWord(crypto);
  const { investment, opportunity } = useInvestmentDetail({ crypto, protocol, id });
  const investments = useReadings(investmentsReading);
  const offers = useReadings(offersReading);
  const { balance: wallet, ...holding } = useKnownBalance(coin);
  const source = isCashin ? wallet : investment?.crypto_amount;
  return {
    coin,
    protocolName: changeNameForIcons(protocol),
    investment,
    opportunity,
    /** Exactly eight decimals; nothing while it isn't known. */
    balance: source === undefined ? undefined : amountFormat(source),
    // What is offered no more can still be taken out.
    state: isCashin ? stateOfAll([investments.state, offers.state, holding.state]) : investments.state,
    // Whatever else is missing comes with it.
    retry: investments.retry,
    events: movementEvents[isCashin ? 'deposit' : 'withdrawal'],
  };
}

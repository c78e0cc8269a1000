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

/**
 * Returns what the screens of a deposit or a withdrawal need: the coin, the investment, the offer and the
 * available balance.
 */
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
    /** With exactly eight decimals; undefined until it is known. */
    balance: source === undefined ? undefined : amountFormat(source),
    // A withdrawal is possible even if the coin is no longer offered, so it doesn't wait for the offers.
    state: isCashin ? stateOfAll([investments.state, offers.state, holding.state]) : investments.state,
    // A retry also loads everything else that is missing on the screen.
    retry: investments.retry,
    events: movementEvents[isCashin ? 'deposit' : 'withdrawal'],
  };
}

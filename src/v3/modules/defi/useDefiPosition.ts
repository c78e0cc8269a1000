import { useAvailableBalance } from '@/money/balances/useBalanceOf';
import { combineStates } from '@/money/resources/resourceState';
import { useResources } from '@/money/resources/useResources';
import { changeNameForIcons, removeFirstWord } from '@/money/yields/defiModel';
import { investmentsResource, offersResource } from '@/money/yields/defiResources';
import { useInvestmentDetail } from '@/money/yields/useDefi';
import { amountFormat } from './amountModel';
import { movementEvents } from './defiEvents';

interface PositionParams {
  isCashin: boolean;
  crypto: string;
  protocol: string;
  id?: number;
}

/**
 * Returns what the screens of a deposit or a withdrawal need: the coin, the investment, the offer and the
 * available balance.
 */
export function useDefiPosition({ isCashin, crypto, protocol, id }: PositionParams) {
  const coin = removeFirstWord(crypto);
  const { investment, opportunity } = useInvestmentDetail({ crypto, protocol, id });
  const investments = useResources(investmentsResource);
  const offers = useResources(offersResource);
  const { balance: wallet, ...holding } = useAvailableBalance(coin);
  const source = isCashin ? wallet : investment?.crypto_amount;
  return {
    coin,
    protocolName: changeNameForIcons(protocol),
    investment,
    opportunity,
    /** With exactly eight decimals; undefined until it is known. */
    balance: source === undefined ? undefined : amountFormat(source),
    // A withdrawal is possible even if the coin is no longer offered, so it doesn't wait for the offers.
    state: isCashin ? combineStates([investments.state, offers.state, holding.state]) : investments.state,
    // Also loads everything else on the screen that has failed, not only the investments.
    retry: investments.retry,
    events: movementEvents[isCashin ? 'deposit' : 'withdrawal'],
  };
}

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
  const wallet = useAvailableBalance(coin);
  const availableAmount = isCashin ? wallet.balance : investment?.crypto_amount;
  return {
    coin,
    protocolName: changeNameForIcons(protocol),
    investment,
    opportunity,
    /** What can be deposited or withdrawn, with exactly eight decimals; undefined if it is unknown. */
    balance: availableAmount === undefined ? undefined : amountFormat(availableAmount),
    // A withdrawal is possible even if the coin is no longer offered, so it doesn't wait for the offers.
    state: isCashin ? combineStates([investments.state, offers.state, wallet.state]) : investments.state,
    // Also loads everything else on the screen that has failed, not only the investments.
    retry: investments.retry,
    events: movementEvents[isCashin ? 'deposit' : 'withdrawal'],
  };
}

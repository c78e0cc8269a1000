import { balancesStore } from './BalancesManager.ts';
import { limitsStore } from './LimitsManager.ts';
import { networkingStore } from './NetworkingManager.ts';
import { ratesStore } from './RatesManager.ts';

/**
 * Reducers that the host application combines under the root key `library`, where the selectors expect their
 * state.
 */
export default {
  balances: balancesStore,
  limits: limitsStore,
  networking: networkingStore,
  rates: ratesStore,
};

import { balancesStore } from './BalancesManager.ts';
import { limitsStore } from './LimitsManager.ts';
import { networkingStore } from './NetworkingManager.ts';
import { ratesStore } from './RatesManager.ts';

/**
 * Reducers for a host application's store. The selectors expect their state under the root key `library`.
 */
export default {
  balances: balancesStore,
  limits: limitsStore,
  networking: networkingStore,
  rates: ratesStore,
};

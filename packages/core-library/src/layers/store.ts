import { balancesStore } from './BalancesManager.ts';
import { limitsStore } from './LimitsManager.ts';
import { networkingStore } from './NetworkingManager.ts';
import { ratesStore } from './RatesManager.ts';

/** Reducers that a host combines into one slice under the root key `library`, where the selectors look. */
export default {
  balances: balancesStore,
  limits: limitsStore,
  networking: networkingStore,
  rates: ratesStore,
};

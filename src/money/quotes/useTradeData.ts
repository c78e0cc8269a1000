import { resources } from '../resources/resources';
import { useResources } from '../resources/useResources';

/**
 * Loads the data that the amount of a trade is checked against: balances, limits, prices, fees, and the
 * actions that are enabled for a currency. If loading fails, the amount that the customer has typed is kept.
 */
export const useTradeData = () =>
  useResources(
    resources.account,
    resources.balances,
    resources.limits,
    resources.rates,
    resources.gateways,
    resources.currencies,
  );

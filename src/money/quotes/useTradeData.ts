import { readings } from '../readings/readings';
import { useReadings } from '../readings/useReadings';

/**
 * Loads what an amount to trade is checked against: balances, limits, prices, fees, and what is offered for a
 * currency. If loading fails, the amount that the customer has typed is kept.
 */
export const useTradeData = () =>
  useReadings(
    readings.account,
    readings.balances,
    readings.limits,
    readings.rates,
    readings.gateways,
    readings.currencies,
  );

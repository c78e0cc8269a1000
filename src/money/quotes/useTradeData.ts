import { readings } from '../readings/readings';
import { useReadings } from '../readings/useReadings';

/**
 * What an amount to trade is held against: balances, limits, prices, fees, and what is offered for a currency. What was typed
 * outlives a reading that fails.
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

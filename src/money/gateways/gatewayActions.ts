import type { TradeCosts } from '@zelto/core-library';
import type { RootState } from '@/store/rootReducer';
import type { Gateway, GatewayAction } from '@/store/slices/gateways';

export const isOfferedAction = (actions: readonly GatewayAction[], action: string): boolean =>
  actions.some((entry) => entry.action === action && entry.enabled);

export const findGatewayAction = (
  gateways: readonly Gateway[],
  gateway: string,
  action: string,
): GatewayAction | undefined =>
  gateways.find((entry) => entry.gateway === gateway)?.actions.find((entry) => entry.action === action);

/** The costs of a purchase or a sale in percent, as decimal strings. Other payments only have a fee. */
export interface Fees extends TradeCosts<string> {
  /** The fee in percent if it is paid in another coin, and the ticker of that coin. */
  alternativePercentage: string;
  alternativeTicker?: string;
}

/** Returns the fees for a pair. Some pairs have their own. */
export function getPairFees(
  action: Pick<GatewayAction, 'fee' | 'alt_fee' | 'alt_fee_currency' | 'custom_fee_currencies'>,
  pair: string,
): Fees {
  const { fee, alt_fee } = action.custom_fee_currencies?.[pair] ?? action;
  // A missing fee isn't 0, so paying in the other coin isn't offered.
  const hasAlternativeFee = (alt_fee ?? '') !== '';
  return {
    fee: fee || '0',
    alternativePercentage: alt_fee || '0',
    alternativeTicker: (hasAlternativeFee && action.alt_fee_currency) || undefined,
  };
}

/** Identifies an operation through a gateway. */
export interface GatewayActionKey {
  gateway: string;
  action: string;
  /** For example "BTC_ARS", if two currencies are exchanged. */
  pair?: string;
}

/** Selects the current fees of an operation; undefined while unknown, or if the operation isn't offered. */
export const selectFees =
  ({ gateway, action, pair = '' }: GatewayActionKey) =>
  ({ gateways }: RootState): Fees | undefined => {
    const gatewayAction = findGatewayAction(gateways.allGatewaysData, gateway, action);
    return gatewayAction?.enabled ? getPairFees(gatewayAction, pair) : undefined;
  };

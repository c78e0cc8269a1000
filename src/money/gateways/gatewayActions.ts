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

export interface Fees {
  /** In percent, as decimal texts. */
  fee: string;
  /** When another coin pays it, and which one that is. */
  alternativeFee: string;
  alternativeTicker?: string;
}

/** Some pairs have fees of their own. */
export function feesOfPair(
  action: Pick<GatewayAction, 'fee' | 'alt_fee' | 'alt_fee_currency' | 'custom_fee_currencies'>,
  pair: string,
): Fees {
  const { fee, alt_fee } = action.custom_fee_currencies?.[pair] ?? action;
  return {
    fee: fee ?? '0',
    alternativeFee: alt_fee ?? '0',
    // A fee that nobody has told isn't 0.
    alternativeTicker: ((alt_fee ?? '') !== '' && action.alt_fee_currency) || undefined,
  };
}

/** A way to move money. */
export interface Way {
  gateway: string;
  action: string;
  /** As in "BTC_ARS", where two currencies are exchanged. */
  pair?: string;
}

/** What it takes today; nothing while that isn't known, or where the way isn't open. */
export const feesOfWay =
  ({ gateway, action, pair = '' }: Way) =>
  ({ gateways }: RootState): Fees | undefined => {
    const offer = findGatewayAction(gateways.allGatewaysData, gateway, action);
    return offer?.enabled ? feesOfPair(offer, pair) : undefined;
  };

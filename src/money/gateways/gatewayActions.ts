import type { Gateway, GatewayAction } from '@/store/slices/gateways';

export const isOfferedAction = (actions: readonly GatewayAction[], action: string): boolean =>
  actions.some((entry) => entry.action === action && entry.enabled);

export const findGatewayAction = (
  gateways: readonly Gateway[],
  gateway: string,
  action: string,
): GatewayAction | undefined =>
  gateways.find((entry) => entry.gateway === gateway)?.actions.find((entry) => entry.action === action);

type Fees = Pick<GatewayAction, 'fee' | 'alt_fee' | 'custom_fee_currencies'>;

/** In percent, as decimal texts. Some pairs have fees of their own. */
export function feesOfPair(action: Fees | undefined, pair: string): { fee: string; alternativeFee: string } {
  const { fee, alt_fee } = action?.custom_fee_currencies?.[pair] ?? action ?? { fee: '0', alt_fee: null };
  return { fee: fee ?? '0', alternativeFee: alt_fee ?? '0' };
}

import type { Texts } from '../http/localize.ts';
import { Refusal } from '../http/refusal.ts';
import type { CountryCode } from './countries.ts';
import { createWorldState } from './state.ts';
import type { World } from './world.ts';

export type GatewayAction = 'DEPOSIT' | 'WITHDRAWAL' | 'BUY' | 'SELL' | 'SEND' | 'RECEIVE' | 'SWAP' | 'PAY';

export interface Gateway {
  gateway: string;
  /** One name for all languages, or one for each. */
  name: string | Texts;
  /** Fee in percent for each action that the gateway offers. */
  fees: Partial<Record<GatewayAction, string>>;
}

const balance: Gateway = {
  gateway: 'balance',
  name: { es: 'Saldo', pt: 'Saldo', en: 'Balance' },
  fees: { BUY: '1', SELL: '1', SWAP: '0.5', SEND: '0', RECEIVE: '0', PAY: '0' },
};
const crypto: Gateway = { gateway: 'crypto', name: 'Crypto', fees: { SEND: '0', RECEIVE: '0' } };
const uma: Gateway = { gateway: 'uma', name: 'UMA', fees: { SEND: '0', RECEIVE: '0' } };
const bankTransferNames = {
  es: 'Transferencia bancaria',
  pt: 'Transferência bancária',
  en: 'Bank transfer',
};
const bankTransfer: Gateway = {
  gateway: 'bank-transfer',
  name: bankTransferNames,
  fees: { DEPOSIT: '0', WITHDRAWAL: '0', BUY: '1', SELL: '1' },
};
/** Bank transfer in countries where deposits go through another gateway. */
const bankTransferWithoutDeposit: Gateway = {
  ...bankTransfer,
  fees: { WITHDRAWAL: '0', BUY: '1', SELL: '1' },
};
const mercadoPago: Gateway = {
  gateway: 'mercadopago',
  name: 'Mercado Pago',
  fees: { DEPOSIT: '4.5', WITHDRAWAL: '1', BUY: '5' },
};
const mercadoPagoWithSales: Gateway = { ...mercadoPago, fees: { ...mercadoPago.fees, SELL: '2' } };
const mercadoPagoCash: Gateway = {
  gateway: 'mercadopago-cash',
  name: 'Mercado Pago efectivo',
  fees: { BUY: '4' },
};

/** The customer's account in dollars, which a partner keeps. */
const bridge: Gateway = {
  gateway: 'bridge',
  name: { es: 'Cuenta en dólares', pt: 'Conta em dólares', en: 'Account in dollars' },
  fees: { DEPOSIT: '0.5' },
};

export const gateways: Record<CountryCode, Gateway[]> = {
  AR: [
    balance,
    { gateway: 'bank-transfer-cvu', name: 'CVU', fees: { DEPOSIT: '0', WITHDRAWAL: '0' } },
    bankTransferWithoutDeposit,
    mercadoPago,
    { gateway: 'cash', name: 'Rapipago', fees: { DEPOSIT: '2' } },
    { gateway: 'rapipagoonline', name: 'Rapipago', fees: { WITHDRAWAL: '1' } },
    bridge,
    { gateway: 'coelsa', name: 'QR', fees: { PAY: '0' } },
    crypto,
    uma,
  ],
  BR: [
    balance,
    { gateway: 'pix', name: 'Pix', fees: { DEPOSIT: '0', WITHDRAWAL: '0', BUY: '1' } },
    { ...bankTransfer, fees: { DEPOSIT: '0', WITHDRAWAL: '1' } },
    crypto,
    uma,
  ],
  CO: [balance, { ...bankTransfer, fees: { DEPOSIT: '0.5', WITHDRAWAL: '1' } }, crypto],
  MX: [
    balance,
    { ...bankTransferWithoutDeposit, name: { ...bankTransferNames, es: 'Transferencia SPEI' } },
    mercadoPagoWithSales,
    bridge,
    crypto,
    uma,
  ],
  ES: [balance, { ...bankTransfer, name: { ...bankTransferNames, es: 'Transferencia SEPA' } }, crypto],
  UY: [balance, bankTransferWithoutDeposit, mercadoPagoWithSales, mercadoPagoCash, crypto],
};

/**
 * Fees that were changed, by gateway and action. `fee` is undefined if the action is switched off. Before
 * `since` (the world's age in milliseconds), the original fee applies, because a customer's past transactions
 * may be created only after the change.
 */
const getChangedFees = createWorldState(() => new Map<string, { fee: string | undefined; since: number }>());

export function changeFee(
  gateway: string,
  action: GatewayAction,
  fee: string | undefined,
  world: World,
): void {
  getChangedFees(world).set(`${gateway} ${action}`, { fee, since: world.clock.age() });
}

/** Returns the current fee of an action in percent, or undefined if the gateway doesn't offer the action. */
export function getCurrentFee({ gateway, fees }: Gateway, action: GatewayAction, world: World) {
  const change = getChangedFees(world).get(`${gateway} ${action}`);
  const isChanged = change !== undefined && world.clock.age() >= change.since;
  return isChanged ? change.fee : fees[action];
}

/** Returns the gateways of a country that offer an action. */
export function getGatewaysWith(action: string, country: CountryCode, world: World): string[] {
  return gateways[country]
    .filter((gateway) => getCurrentFee(gateway, action as GatewayAction, world) !== undefined)
    .map(({ gateway }) => gateway);
}

/** The exchange's own stablecoin (`ZQD`) is traded free of charge through the gateway "balance". */
export const isTradedFree = (ticker: string): boolean => ticker === 'ZQD';

/** Fee in percent of a trade between two currencies. */
export function getTradeFee(
  country: CountryCode,
  gateway: string,
  { action, from, to }: { action: GatewayAction; from: string; to: string },
  world: World,
): string {
  // Refuses gateways that don't offer the action, even if the trade is free of charge.
  const fee = getGatewayFee(country, gateway, action, world);
  const isFree = gateway === 'balance' && [from, to].some(isTradedFree);
  return isFree ? '0' : fee;
}

/** Returns the fee of an action in percent. Refuses the request if the gateway doesn't offer the action. */
export function getGatewayFee(
  country: CountryCode,
  gateway: string,
  action: GatewayAction,
  world: World,
): string {
  const match = gateways[country].find((candidate) => candidate.gateway === gateway);
  const fee = match && getCurrentFee(match, action, world);
  if (fee === undefined) throw new Refusal(400, { gateway: [`"${gateway}" offers no ${action} here.`] });
  return fee;
}

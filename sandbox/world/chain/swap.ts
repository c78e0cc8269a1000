import { Decimal } from 'decimal.js';
import { Refusal } from '../../http/refusal.ts';
import type { World } from '../world.ts';
import { type Chain, NATIVE } from './chains.ts';
import { feesNow } from './gas.ts';
import { record, transferOf } from './send.ts';
import { findToken, priceOf, sameAddress, type Token, toWhole } from './tokens.ts';
import { allow, allowanceOf, balanceOf, change, type Wallet } from './wallets.ts';

/** The fee of a swap, in dollars. Swaps that aren't worth more than twice the fee are refused. */
const feeInDollars = 0.4;

interface SwapOrder {
  fromTokenAddress: string;
  toTokenAddress: string;
  amount: string;
}

function readOrder({ fromTokenAddress, toTokenAddress, amount }: SwapOrder, chain: Chain) {
  const from = findToken(chain, fromTokenAddress);
  const to = findToken(chain, toTokenAddress);
  if (!from || !to || from === to) throw new Refusal(400, 'Token not supported');
  if (!/^\d+$/.test(amount)) throw new Refusal(400, 'The amount must be in whole base units');
  return { from, to, units: BigInt(amount) };
}

const isWrapped = (chain: Chain, { contract }: Token) =>
  chain.wrapped !== undefined && sameAddress(chain.wrapped, contract);

export function quoteSwap(order: SwapOrder, wallet: Wallet, chain: Chain, world: World) {
  const { from, to, units } = readOrder(order, chain);
  const age = world.clock.age();
  const [fromPrice, toPrice] = [priceOf(from, age), priceOf(to, age)];
  const worth = toWhole(units, from).times(fromPrice);
  if (worth.lte(2 * feeInDollars)) throw new Refusal(400, 'Insufficient amount');
  // To sell the network's own coin, the application requests a quote for the wrapped token before it wraps
  // the coin. The balance of the coin is therefore added to that of the token.
  const own =
    balanceOf(wallet, chain, from.contract) + (isWrapped(chain, from) ? balanceOf(wallet, chain) : 0n);
  if (own < units) throw new Refusal(400, 'Insufficient funds or allowance');
  const dollarsToTokens = (dollars: Decimal.Value) =>
    new Decimal(dollars).div(toPrice).toDecimalPlaces(to.decimals, Decimal.ROUND_DOWN);
  const inUnits = (whole: Decimal) => new Decimal(`${whole.toFixed()}e${to.decimals}`).toFixed(0);
  return {
    presets: { fast: { tokenFee: inUnits(dollarsToTokens(feeInDollars)) } },
    prices: { usd: { fromToken: fromPrice.toFixed(), toToken: toPrice.toFixed() } },
    toTokenAmount: inUnits(dollarsToTokens(worth.minus(feeInDollars))),
  };
}

/**
 * Swaps one token for another. The sold token is deducted at once, the other one arrives when the transaction
 * is in a block.
 */
export function placeSwap(
  order: SwapOrder & { usePermit: boolean },
  wallet: Wallet,
  chain: Chain,
  world: World,
): string {
  const { from, to, units } = readOrder(order, chain);
  if (sameAddress(from.contract, NATIVE)) throw new Refusal(400, 'Wrap the coin first');
  const allowed = allowanceOf(wallet, chain, from.contract);
  if (order.usePermit ? !from.hasPermit : allowed < units)
    throw new Refusal(400, 'Insufficient funds or allowance');
  const received = BigInt(quoteSwap(order, wallet, chain, world).toTokenAmount);
  change(wallet, chain, from.contract, -units);
  if (!order.usePermit) allow(wallet, chain, from.contract, allowed - units);
  return exchangeTokens({ from, to, units, received }, wallet, chain, world);
}

/** Exchanges the network's own coin for its wrapped token, one for one. */
export function wrapCoin(order: SwapOrder, wallet: Wallet, chain: Chain, world: World): string {
  const { from, to, units } = readOrder(order, chain);
  if (!sameAddress(from.contract, NATIVE) || !isWrapped(chain, to))
    throw new Refusal(400, 'Token not supported');
  change(wallet, chain, NATIVE, -units);
  exchangeTokens({ from, to, units, received: units }, wallet, chain, world);
  return String(units);
}

function exchangeTokens(
  { from, to, units, received }: { from: Token; to: Token; units: bigint; received: bigint },
  wallet: Wallet,
  chain: Chain,
  world: World,
): string {
  const isCoin = sameAddress(from.contract, NATIVE);
  const movement = {
    from: wallet.address,
    to: swapSpender,
    value: isCoin ? units : 0n,
    gasPrice: feesNow(chain, world).base,
    interaction: isCoin ? 'deposit()' : 'swap(address,address,uint256)',
    tokens: isCoin ? [] : [transferOf(from, 'send', units)],
  };
  return record(movement, wallet, chain, world, () => change(wallet, chain, to.contract, received)).hash;
}

/**
 * Address of the contract that needs an allowance for the tokens to be swapped. It is the same on every
 * chain.
 */
export const swapSpender = '0x111111125421ca6dc452d289314280a0f8842a65';

import { Decimal } from 'decimal.js';
import { Refusal } from '../../http/refusal.ts';
import type { World } from '../world.ts';
import { type Chain, NATIVE } from './chains.ts';
import { getCurrentFees } from './gas.ts';
import { createTokenTransfer, recordMovement } from './send.ts';
import { findToken, getTokenPrice, isSameAddress, type Token, toUnits, toWhole } from './tokens.ts';
import { changeBalance, getAllowance, getTokenBalance, setAllowance, type Wallet } from './wallets.ts';

/** The fee of a swap, in dollars. */
const FEE_USD = 0.4;

interface SwapOrder {
  fromTokenAddress: string;
  toTokenAddress: string;
  amount: string;
}

function parseOrder({ fromTokenAddress, toTokenAddress, amount }: SwapOrder, chain: Chain) {
  const from = findToken(chain, fromTokenAddress);
  const to = findToken(chain, toTokenAddress);
  if (!from || !to || from === to) throw new Refusal(400, 'Token not supported');
  if (!/^\d+$/.test(amount)) throw new Refusal(400, 'The amount must be in whole base units');
  return { from, to, units: BigInt(amount) };
}

const isWrappedCoin = (chain: Chain, { contract }: Token) =>
  chain.wrapped !== undefined && isSameAddress(chain.wrapped, contract);

export function quoteSwap(order: SwapOrder, wallet: Wallet, chain: Chain, world: World) {
  const { from, to, units } = parseOrder(order, chain);
  const age = world.clock.age();
  const fromPrice = getTokenPrice(from, age);
  const toPrice = getTokenPrice(to, age);
  const usdValue = toWhole(units, from).times(fromPrice);
  if (usdValue.lte(2 * FEE_USD)) throw new Refusal(400, 'Insufficient amount');
  // To sell the network's own coin, the application requests a quote for the wrapped token before it wraps
  // the coin. The balance of the coin is therefore added to that of the token.
  const wrappableBalance = isWrappedCoin(chain, from) ? getTokenBalance(wallet, chain) : 0n;
  const balance = getTokenBalance(wallet, chain, from.contract) + wrappableBalance;
  if (balance < units) throw new Refusal(400, 'Insufficient funds or allowance');
  const toReceivedUnits = (dollars: Decimal.Value) => {
    const amount = new Decimal(dollars).div(toPrice).toDecimalPlaces(to.decimals, Decimal.ROUND_DOWN);
    return String(toUnits(amount.toFixed(), to));
  };
  return {
    presets: { fast: { tokenFee: toReceivedUnits(FEE_USD) } },
    prices: { usd: { fromToken: fromPrice.toFixed(), toToken: toPrice.toFixed() } },
    toTokenAmount: toReceivedUnits(usdValue.minus(FEE_USD)),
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
  const { from, to, units } = parseOrder(order, chain);
  if (isSameAddress(from.contract, NATIVE)) throw new Refusal(400, 'Wrap the coin first');
  const allowance = getAllowance(wallet, chain, from.contract);
  const isAllowed = order.usePermit ? from.hasPermit : allowance >= units;
  if (!isAllowed) throw new Refusal(400, 'Insufficient funds or allowance');
  const received = BigInt(quoteSwap(order, wallet, chain, world).toTokenAmount);
  changeBalance(wallet, chain, from.contract, -units);
  if (!order.usePermit) setAllowance(wallet, chain, from.contract, allowance - units);
  return exchangeTokens({ from, to, units, received }, wallet, chain, world);
}

/** Exchanges the network's own coin for its wrapped token, one for one. */
export function wrapCoin(order: SwapOrder, wallet: Wallet, chain: Chain, world: World): string {
  const { from, to, units } = parseOrder(order, chain);
  if (!isSameAddress(from.contract, NATIVE) || !isWrappedCoin(chain, to))
    throw new Refusal(400, 'Token not supported');
  changeBalance(wallet, chain, NATIVE, -units);
  exchangeTokens({ from, to, units, received: units }, wallet, chain, world);
  return String(units);
}

/** Records the transaction of a swap and returns its hash. */
function exchangeTokens(
  { from, to, units, received }: { from: Token; to: Token; units: bigint; received: bigint },
  wallet: Wallet,
  chain: Chain,
  world: World,
): string {
  const isCoin = isSameAddress(from.contract, NATIVE);
  const movement = {
    from: wallet.address,
    to: swapSpender,
    value: isCoin ? units : 0n,
    gasPrice: getCurrentFees(chain, world).base,
    interaction: isCoin ? 'deposit()' : 'swap(address,address,uint256)',
    tokens: isCoin ? [] : [createTokenTransfer(from, 'send', units)],
  };
  const { hash } = recordMovement(movement, wallet, chain, world, () =>
    changeBalance(wallet, chain, to.contract, received),
  );
  return hash;
}

/**
 * Address of the contract that needs an allowance for the tokens to be swapped. It is the same on every
 * chain.
 */
export const swapSpender = '0x111111125421ca6dc452d289314280a0f8842a65';

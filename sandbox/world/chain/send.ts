import type { Decimal } from 'decimal.js';
import { Refusal } from '../../http/refusal.ts';
import { findDepositAddress } from '../addresses.ts';
import { roundToCurrency } from '../books.ts';
import { milliseconds } from '../clock.ts';
import { receive } from '../operations/receive.ts';
import type { World } from '../world.ts';
import { type Chain, chains, NATIVE, networkCodeOf } from './chains.ts';
import { feesNow, gasFor, methodOf } from './gas.ts';
import type { ChainMovement, TokenTransfer } from './movements.ts';
import { findToken, type Token, tokenOfCurrency, toUnits, toWhole } from './tokens.ts';
import { allow, balanceOf, change, findWallet, movementsOf, type Wallet } from './wallets.ts';

/** Time until a sent transaction is in a block, in milliseconds. */
const miningTime = milliseconds({ seconds: 8 });

interface ChainOrder {
  to: string;
  value: bigint;
  data: string;
  gasLimit: bigint;
  /** Maximum price for a unit of gas. */
  gasPrice: bigint;
}

const words = (data: string) => [data.slice(10, 74), data.slice(74, 138)] as const;
const readAddress = (word: string) => `0x${word.slice(24)}`;
const readNumber = (word: string) => BigInt(`0x${word || '0'}`);

/**
 * Credits received coins to the wallet or to the exchange customer that the address belongs to. Transfers to
 * other addresses are ignored.
 */
function creditAddress(address: string, chain: Chain, token: Token, units: bigint, world: World): void {
  const wallet = findWallet(address, world);
  if (wallet) change(wallet, chain, token.contract, units);
  const deposit = findDepositAddress(address, world);
  // A deposit address accepts only the coin and the network for which it was created.
  if (!deposit || deposit.network !== networkCodeOf(chain)) return;
  const { customer, currency } = deposit;
  if (tokenOfCurrency(currency, chain)?.contract !== token.contract) return;
  receive(
    { amount: roundToCurrency(toWhole(units, token), currency), currency, gateway: 'crypto' },
    customer,
    world,
  );
}

/**
 * Sends a transaction. The amount is deducted at once, so that it can't be spent twice, and arrives when the
 * transaction is in a block. An allowance takes effect at that time, too.
 */
export function sendTransaction(
  order: ChainOrder,
  wallet: Wallet,
  chain: Chain,
  world: World,
): ChainMovement {
  const { to, value, data, gasLimit, gasPrice } = order;
  const gas = gasFor(data);
  if (gasLimit < gas) throw new Refusal(400, 'intrinsic gas too low');
  if (balanceOf(wallet, chain) < value + gasLimit * gasPrice)
    throw new Refusal(400, 'insufficient funds for gas * price + value');
  const { base, tip } = feesNow(chain, world);
  let effectiveGasPrice = base + tip;
  if (effectiveGasPrice > gasPrice) effectiveGasPrice = gasPrice;
  const effect = prepareCall(order, wallet, chain, world);
  change(wallet, chain, NATIVE, -(value + gas * effectiveGasPrice));
  const coin = findToken(chain, NATIVE);
  return record(
    {
      from: wallet.address,
      to: effect.receiver ?? to,
      value,
      gasPrice: effectiveGasPrice,
      interaction: effect.interaction,
      tokens: effect.tokens,
    },
    wallet,
    chain,
    world,
    () => {
      if (value > 0n && coin) creditAddress(to, chain, coin, value, world);
      effect.whenMined?.();
    },
  );
}

interface Effect {
  interaction: string;
  tokens: TokenTransfer[];
  /** Receiver of the tokens. The transaction itself is sent to the token's contract. */
  receiver?: string;
  whenMined?: () => void;
}

function prepareCall({ to, data }: ChainOrder, wallet: Wallet, chain: Chain, world: World): Effect {
  const [first, second] = words(data);
  const method = methodOf(data);
  const token = findToken(chain, to);
  if (method === '') return { interaction: 'send', tokens: [] };
  if (method === '0x095ea7b3' && token)
    return {
      interaction: 'approve(address,uint256)',
      tokens: [],
      whenMined: () => allow(wallet, chain, token.contract, readNumber(second)),
    };
  if (method !== '0xa9059cbb') return { interaction: method, tokens: [] };
  if (!token || balanceOf(wallet, chain, to) < readNumber(second))
    throw new Refusal(400, 'execution reverted');
  const units = readNumber(second);
  const receiver = readAddress(first);
  change(wallet, chain, token.contract, -units);
  return {
    interaction: 'transfer(address,uint256)',
    tokens: [transferOf(token, 'send', units)],
    receiver,
    whenMined: () => creditAddress(receiver, chain, token, units, world),
  };
}

export const transferOf = (
  { symbol, decimals }: Token,
  direction: 'send' | 'receive',
  value: bigint,
): TokenTransfer => ({ type: 'ERC20 Transfer', direction, value, symbol, decimals });

/** Adds a transaction to the wallet. It is pending for a few seconds until it is in a block. */
export function record(
  movement: Omit<ChainMovement, 'hash' | 'at' | 'isPending'>,
  wallet: Wallet,
  chain: Chain,
  world: World,
  whenMined: () => void = () => undefined,
): ChainMovement {
  const sent = { ...movement, hash: `0x${world.random.hex(64)}`, at: world.clock.now(), isPending: true };
  movementsOf(wallet, chain, world).unshift(sent);
  world.scheduler.after(miningTime, () => {
    sent.isPending = false;
    whenMined();
  });
  return sent;
}

interface ExchangeTransfer {
  address: string;
  /** The exchange's code for the network. */
  network: string;
  currency: string;
  amount: Decimal;
}

/** Credits coins that were sent from the exchange, if the address belongs to a wallet. */
export function creditFromExchange(
  { address, network, currency, amount }: ExchangeTransfer,
  world: World,
): void {
  const wallet = findWallet(address, world);
  const chain = chains.find((candidate) => !candidate.isTest && networkCodeOf(candidate) === network);
  const token = chain && tokenOfCurrency(currency, chain);
  if (!wallet || !token) return;
  const units = toUnits(amount.toFixed(), token);
  const isCoin = token.contract === NATIVE;
  record(
    {
      from: exchangeAddress,
      to: wallet.address,
      value: isCoin ? units : 0n,
      gasPrice: feesNow(chain, world).base,
      interaction: isCoin ? 'receive' : 'transfer(address,uint256)',
      tokens: isCoin ? [] : [transferOf(token, 'receive', units)],
    },
    wallet,
    chain,
    world,
    () => change(wallet, chain, token.contract, units),
  );
}
const exchangeAddress = '0x5e1704e1c0a9bc2c34bd2b2f4ea0b0f0c2d1a7e3';

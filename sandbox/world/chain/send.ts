import type { Decimal } from 'decimal.js';
import { Refusal } from '../../http/refusal.ts';
import { findDepositAddress } from '../addresses.ts';
import { roundToCurrency } from '../books.ts';
import { milliseconds } from '../clock.ts';
import { receiveMoney } from '../operations/receive.ts';
import type { World } from '../world.ts';
import { type Chain, chains, getNetworkCode, NATIVE } from './chains.ts';
import { getCurrentFees, getMethodId, getUsedGas } from './gas.ts';
import type { ChainMovement, TokenTransfer } from './movements.ts';
import { findToken, findTokenOfCurrency, type Token, toUnits, toWhole } from './tokens.ts';
import {
  changeBalance,
  findWallet,
  getChainMovements,
  getTokenBalance,
  setAllowance,
  type Wallet,
} from './wallets.ts';

/** Time until a sent transaction is in a block. */
const MINING_TIME_MS = milliseconds({ seconds: 8 });

/** Method ids of ERC-20 contracts, with which the data of a transaction begins. */
const APPROVE = '0x095ea7b3';
const TRANSFER = '0xa9059cbb';

/** The address from which the exchange sends coins. */
const EXCHANGE_ADDRESS = '0x5e1704e1c0a9bc2c34bd2b2f4ea0b0f0c2d1a7e3';

interface ChainOrder {
  to: string;
  value: bigint;
  data: string;
  gasLimit: bigint;
  /** Maximum price for a unit of gas. */
  gasPrice: bigint;
}

/**
 * Reads the address and the amount that follow the method id in the data of a token transaction. Each takes
 * 64 digits, of which an address fills the last 40.
 */
const decodeArguments = (data: string) => ({
  address: `0x${data.slice(34, 74)}`,
  units: BigInt(`0x${data.slice(74, 138) || '0'}`),
});

/**
 * Credits received coins to the wallet or to the exchange customer that the address belongs to. Transfers to
 * other addresses are ignored.
 */
function creditAddress(address: string, chain: Chain, token: Token, units: bigint, world: World): void {
  const wallet = findWallet(address, world);
  if (wallet) changeBalance(wallet, chain, token.contract, units);
  const deposit = findDepositAddress(address, world);
  // A deposit address accepts only the coin and the network for which it was created.
  if (!deposit || deposit.network !== getNetworkCode(chain)) return;
  const { customer, currency } = deposit;
  if (findTokenOfCurrency(currency, chain)?.contract !== token.contract) return;
  const amount = roundToCurrency(toWhole(units, token), currency);
  receiveMoney({ amount, currency, gateway: 'crypto' }, customer, world);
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
  const usedGas = getUsedGas(data);
  if (gasLimit < usedGas) throw new Refusal(400, 'intrinsic gas too low');
  if (getTokenBalance(wallet, chain) < value + gasLimit * gasPrice)
    throw new Refusal(400, 'insufficient funds for gas * price + value');
  const { base, tip } = getCurrentFees(chain, world);
  let effectiveGasPrice = base + tip;
  if (effectiveGasPrice > gasPrice) effectiveGasPrice = gasPrice;

  const effect = executeCall(order, wallet, chain, world);
  changeBalance(wallet, chain, NATIVE, -(value + usedGas * effectiveGasPrice));
  const coin = findToken(chain, NATIVE);
  const movement = {
    from: wallet.address,
    to: effect.receiver ?? to,
    value,
    gasPrice: effectiveGasPrice,
    interaction: effect.interaction,
    tokens: effect.tokens,
  };
  return recordMovement(movement, wallet, chain, world, () => {
    if (value > 0n && coin) creditAddress(to, chain, coin, value, world);
    effect.whenMined?.();
  });
}

interface CallEffect {
  interaction: string;
  tokens: TokenTransfer[];
  /** Receiver of the tokens. The transaction itself is sent to the token's contract. */
  receiver?: string;
  whenMined?: () => void;
}

/** Executes the method that a transaction calls. Tokens are deducted at once and arrive in `whenMined`. */
function executeCall({ to, data }: ChainOrder, wallet: Wallet, chain: Chain, world: World): CallEffect {
  const method = getMethodId(data);
  if (method === '') return { interaction: 'send', tokens: [] };
  const token = findToken(chain, to);
  if (method === APPROVE && token) {
    const { units } = decodeArguments(data);
    return {
      interaction: 'approve(address,uint256)',
      tokens: [],
      whenMined: () => setAllowance(wallet, chain, token.contract, units),
    };
  }
  if (method !== TRANSFER) return { interaction: method, tokens: [] };
  const { address: receiver, units } = decodeArguments(data);
  if (!token || getTokenBalance(wallet, chain, to) < units) throw new Refusal(400, 'execution reverted');
  changeBalance(wallet, chain, token.contract, -units);
  return {
    interaction: 'transfer(address,uint256)',
    tokens: [createTokenTransfer(token, 'send', units)],
    receiver,
    whenMined: () => creditAddress(receiver, chain, token, units, world),
  };
}

export const createTokenTransfer = (
  { symbol, decimals }: Token,
  direction: 'send' | 'receive',
  value: bigint,
): TokenTransfer => ({ type: 'ERC20 Transfer', direction, value, symbol, decimals });

/** Adds a transaction to the wallet. It is pending for a few seconds until it is in a block. */
export function recordMovement(
  movement: Omit<ChainMovement, 'hash' | 'at' | 'isPending'>,
  wallet: Wallet,
  chain: Chain,
  world: World,
  whenMined: () => void = () => undefined,
): ChainMovement {
  const hash = `0x${world.random.hex(64)}`;
  const pendingMovement = { ...movement, hash, at: world.clock.now(), isPending: true };
  getChainMovements(wallet, chain, world).unshift(pendingMovement);
  world.scheduler.after(MINING_TIME_MS, () => {
    pendingMovement.isPending = false;
    whenMined();
  });
  return pendingMovement;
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
  const chain = chains.find((candidate) => !candidate.isTest && getNetworkCode(candidate) === network);
  const token = chain && findTokenOfCurrency(currency, chain);
  if (!wallet || !token) return;
  const units = toUnits(amount.toFixed(), token);
  const isCoin = token.contract === NATIVE;
  const movement = {
    from: EXCHANGE_ADDRESS,
    to: wallet.address,
    value: isCoin ? units : 0n,
    gasPrice: getCurrentFees(chain, world).base,
    interaction: isCoin ? 'receive' : 'transfer(address,uint256)',
    tokens: isCoin ? [] : [createTokenTransfer(token, 'receive', units)],
  };
  recordMovement(movement, wallet, chain, world, () => changeBalance(wallet, chain, token.contract, units));
}

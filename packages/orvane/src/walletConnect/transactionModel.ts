import { Exact, getBalanceTokenFormatted } from '../core/amounts';
import type { WalletToken } from '../core/balances';
import type { OrvaneNetwork } from '../core/networks';
import { decodeTokenCall } from '../transactions/tokenCalls';
import { formatWeiAmount, getFiatValue } from '../ui/formats';
import type { DappTransaction } from './messages';

interface Known {
  tokens: readonly WalletToken[];
  network: Pick<OrvaneNetwork, 'symbol' | 'decimals'>;
  /** Dollars for one coin. */
  price?: string;
}

interface Moved {
  /** Empty when it isn't known what the transaction moves. */
  txNativeValue: string;
  txUsdValue: string;
  /** Who gets it, or may take it: of a token's call whom that names, not the token's contract. */
  recipient?: string;
  /** Nothing leaves yet: the recipient may take so much. */
  isAllowance?: true;
}

/** No token has so many units: whoever may take them may take everything. */
const EVERYTHING = 2n ** 128n;

const tokenAt = (contract: string | undefined, tokens: readonly WalletToken[]) =>
  contract
    ? tokens.find(({ addressContract }) => addressContract?.toLowerCase() === contract.toLowerCase())
    : undefined;

const toUnits = (value: string): string | undefined => {
  try {
    return BigInt(value === '0x' ? 0 : value).toString();
  } catch {
    return undefined;
  }
};

/** What a transaction moves: coins, or of a token what its call says. */
export function movedBy({ to, value, data }: DappTransaction, { tokens, network, price }: Known): Moved {
  const units = toUnits(value);
  const call = data === '0x' ? undefined : decodeTokenCall(data);
  if (call && units === '0') {
    const token = tokenAt(to, tokens);
    const about = { recipient: call.address, ...(call.name === 'approve' && { isAllowance: true as const }) };
    if (!token) return { ...about, txNativeValue: '', txUsdValue: '' };
    if (BigInt(call.amount) > EVERYTHING)
      return { ...about, txNativeValue: `∞ ${token.symbol}`, txUsdValue: '' };
    const amount = getBalanceTokenFormatted(call.amount, token.decimals);
    const isPriced = Number(token.price.amount) > 0 && Number(token.balance.amountFormated) > 0;
    const worth =
      isPriced && new Exact(amount).times(token.price.amount).div(token.balance.amountFormated).toFixed(2);
    return {
      ...about,
      txNativeValue: `${formatWeiAmount(call.amount, token.decimals)} ${token.symbol}`,
      txUsdValue: worth ? `$ ${worth}` : '',
    };
  }
  return {
    recipient: to,
    txNativeValue: `${formatWeiAmount(units, network.decimals)} ${network.symbol}`,
    txUsdValue: price ? `$ ${getFiatValue(units, network.decimals, price)}` : '',
  };
}

/** The balance that the transaction takes from. */
export function balanceFor({ to }: DappTransaction, tokens: readonly WalletToken[]) {
  const token = tokenAt(to, tokens) ?? tokens.find(({ isNative }) => isNative);
  return token?.balance;
}

/** Whether the coins are enough for what is sent and for the fee. */
export function lacksCoins({ value }: DappTransaction, coins: string | undefined, fee: string | undefined) {
  if (coins === undefined || fee === undefined) return false;
  return new Exact(toUnits(value) ?? 0).plus(fee).gt(coins);
}

import { Exact, getBalanceTokenFormatted } from '../core/amounts';
import type { WalletToken } from '../core/balances';
import { isSameAddress } from '../core/isSameAddress';
import type { OrvaneNetwork } from '../core/networks';
import { decodeTokenCall, type TokenCall } from '../transactions/tokenCalls';
import { formatAll, formatMoney, getFiatValue } from '../ui/formats';
import type { DappTransaction } from './messages';

interface Known {
  tokens: readonly WalletToken[];
  network: Pick<OrvaneNetwork, 'symbol' | 'decimals'>;
  /** Dollars for one coin. */
  price?: string;
}

interface Moved {
  /** What happens, where that is known. */
  titleKey?: string;
  /** With every digit. Empty when nobody can tell how much it is. */
  txNativeValue: string;
  txUsdValue: string;
  /** Coins that are sent along with a call to a token's contract. It gets them, whomever the call names. */
  coins?: string;
  /** Whose tokens they are, where the call says so. */
  owner?: string;
  /** Who gets the money or may take it. In a call to a token that is whom the call names, not the token's contract. */
  recipient?: string;
  /** Of a token that isn't among the customer's. */
  contract?: string;
  /** False when the transaction does something that the wallet can't read. */
  isExplained: boolean;
}

/** More than any token has: a permission for so many units is one for everything. */
const EVERYTHING = 2n ** 128n;

const tokenAt = (contract: string | undefined, tokens: readonly WalletToken[]) =>
  tokens.find(({ addressContract }) => isSameAddress(contract, addressContract));

const SENDING = { titleKey: 'orvane_mobile_wc_sending' };
const TITLES: Record<TokenCall['name'], { titleKey: string }> = {
  transfer: SENDING,
  transferFrom: SENDING,
  safeTransferFrom: SENDING,
  approve: { titleKey: 'orvane_mobile_allowance_title' },
  increaseAllowance: { titleKey: 'orvane_mobile_wc_higher_limit' },
  setApprovalForAll: { titleKey: 'orvane_mobile_wc_whole_collection' },
};
/** "Limit" would sound like one. */
const ENDLESS = { titleKey: 'orvane_mobile_wc_whole_token' };
const REVOKED = { titleKey: 'orvane_mobile_wc_collection_revoked' };

const UNKNOWN = { txNativeValue: '', txUsdValue: '' };

/** How much of a token a call moves, or lets somebody take. */
function describeAmount(units: string, token: WalletToken | undefined) {
  if (!token) return UNKNOWN;
  const { symbol, decimals, price, balance } = token;
  if (BigInt(units) > EVERYTHING) return { txNativeValue: formatAll('∞', symbol), txUsdValue: '' };
  const amount = getBalanceTokenFormatted(units, decimals);
  const isPriced = Number(price.amount) > 0 && Number(balance.amountFormated) > 0;
  return {
    txNativeValue: formatAll(amount, symbol),
    txUsdValue: isPriced
      ? formatMoney(new Exact(amount).times(price.amount).div(balance.amountFormated).toFixed(), 'USD')
      : '',
  };
}

/** What a transaction does, as far as anybody can tell: it sends coins, and calls a contract. */
export function movedBy({ to, value, data }: DappTransaction, { tokens, network, price }: Known): Moved {
  const coins = formatAll(getBalanceTokenFormatted(value, network.decimals), network.symbol);
  const hasCoins = value !== '0';
  const call = decodeTokenCall(data);
  if (!call) {
    const isPlain = data === '0x';
    const worth = price ? getFiatValue(value, network.decimals, price, 'USD') : '';
    const sent = hasCoins || isPlain ? { ...SENDING, txNativeValue: coins, txUsdValue: worth } : UNKNOWN;
    return { ...sent, recipient: to, isExplained: isPlain };
  }
  const token = tokenAt(to, tokens);
  const about = {
    ...TITLES[call.name],
    recipient: call.address,
    coins: hasCoins ? coins : undefined,
    contract: token ? undefined : to,
    // Tokens take no coins: a contract that does may only call its functions like theirs.
    isExplained: !hasCoins,
  };
  switch (call.name) {
    case 'setApprovalForAll':
      return { ...about, ...(!call.isApproved && REVOKED), ...UNKNOWN };
    case 'safeTransferFrom':
      return { ...about, owner: call.from, txNativeValue: `NFT ${call.amount}`, txUsdValue: '' };
    default: {
      const owner = call.name === 'transferFrom' ? call.from : undefined;
      const isExplained = about.isExplained && token !== undefined;
      const isEndless = token && TITLES[call.name] !== SENDING && BigInt(call.amount) > EVERYTHING;
      return {
        ...about,
        ...(isEndless && ENDLESS),
        owner,
        ...describeAmount(call.amount, token),
        isExplained,
      };
    }
  }
}

/** The balance that the transaction takes from. */
export function balanceFor({ to }: DappTransaction, tokens: readonly WalletToken[]) {
  const token = tokenAt(to, tokens) ?? tokens.find(({ isNative }) => isNative);
  return token?.balance;
}

/** Whether the coins are enough for what is sent and for the fee. */
export function lacksCoins({ value }: DappTransaction, coins: string | undefined, fee: string | undefined) {
  if (coins === undefined || fee === undefined) return false;
  return new Exact(value).plus(fee).gt(coins);
}

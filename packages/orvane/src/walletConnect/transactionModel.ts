import { Exact, getBalanceTokenFormatted } from '../core/amounts';
import type { WalletToken } from '../core/balances';
import { isSameAddress } from '../core/isSameAddress';
import type { OrvaneNetwork } from '../core/networks';
import { decodeTokenCall, type TokenCall } from '../transactions/tokenCalls';
import { formatAllDigits, formatMoney, getFiatValue } from '../ui/formats';
import type { DappTransaction } from './messages';

interface WalletData {
  tokens: readonly WalletToken[];
  network: Pick<OrvaneNetwork, 'symbol' | 'decimals'>;
  /** The price of one coin in dollars. */
  price?: string;
}

interface TransactionSummary {
  /** Translation key for what the transaction does, if that is known. */
  titleKey?: string;
  /** The amount with all its digits. Empty if it isn't known. */
  txNativeValue: string;
  txUsdValue: string;
  /**
   * Coins that are sent along with a call to a token's contract. The contract gets them, whichever recipient
   * the call names.
   */
  coins?: string;
  /** The address whose tokens are moved, if the call names one. */
  owner?: string;
  /**
   * The address that gets the money or may take it. For a call to a token's contract, this is the address
   * that the call names, not the contract.
   */
  recipient?: string;
  /** The address of the token's contract, if the token isn't among the customer's. */
  contract?: string;
  /** False when the transaction does something that the wallet can't read. */
  isExplained: boolean;
}

/** In smallest units. No token has more, so permission to take more than this counts as unlimited. */
const MAX_TOKEN_SUPPLY = 2n ** 128n;

const findToken = (contract: string | undefined, tokens: readonly WalletToken[]) =>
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
/** The title of an unlimited permission. The usual title speaks of a limit, which would be misleading. */
const UNLIMITED = { titleKey: 'orvane_mobile_wc_whole_token' };
const REVOKED = { titleKey: 'orvane_mobile_wc_collection_revoked' };

const UNKNOWN_AMOUNT = { txNativeValue: '', txUsdValue: '' };

/** Returns how much of a token a call moves or allows others to take. */
function describeAmount(units: string, token: WalletToken | undefined) {
  if (!token) return UNKNOWN_AMOUNT;
  const { symbol, decimals, price, balance } = token;
  if (BigInt(units) > MAX_TOKEN_SUPPLY)
    return { txNativeValue: formatAllDigits('∞', symbol), txUsdValue: '' };
  const amount = getBalanceTokenFormatted(units, decimals);
  const isPriced = Number(price.amount) > 0 && Number(balance.amountFormated) > 0;
  // `price` is what the whole balance is worth.
  const usdValue = isPriced
    ? new Exact(amount).times(price.amount).div(balance.amountFormated).toFixed(2)
    : '0';
  return {
    txNativeValue: formatAllDigits(amount, symbol),
    // "0.00 USD" above the tokens would look as if nothing were sent.
    txUsdValue: Number(usdValue) > 0 ? formatMoney(usdValue, 'USD') : '',
  };
}

/** Describes what a transaction does, as far as the wallet can read its coins and its contract call. */
export function describeDappTransaction(
  { to, value, data }: DappTransaction,
  { tokens, network, price }: WalletData,
): TransactionSummary {
  const coins = formatAllDigits(getBalanceTokenFormatted(value, network.decimals), network.symbol);
  const hasCoins = value !== '0';
  const call = decodeTokenCall(data);
  if (!call) {
    const hasNoData = data === '0x';
    const txUsdValue = price ? getFiatValue(value, network.decimals, price, 'USD') : '';
    const payment = hasCoins || hasNoData ? { ...SENDING, txNativeValue: coins, txUsdValue } : UNKNOWN_AMOUNT;
    return { ...payment, recipient: to, isExplained: hasNoData };
  }
  const token = findToken(to, tokens);
  const summary = {
    ...TITLES[call.name],
    recipient: call.address,
    coins: hasCoins ? coins : undefined,
    contract: token ? undefined : to,
    // Token contracts don't accept coins. If coins are sent along, the contract may be of another kind, whose
    // functions only have the same names as those of a token.
    isExplained: !hasCoins,
  };
  switch (call.name) {
    case 'setApprovalForAll':
      return { ...summary, ...(!call.isApproved && REVOKED), ...UNKNOWN_AMOUNT };
    case 'safeTransferFrom':
      return { ...summary, owner: call.from, txNativeValue: `NFT ${call.amount}`, txUsdValue: '' };
    default: {
      const owner = call.name === 'transferFrom' ? call.from : undefined;
      const isExplained = summary.isExplained && token !== undefined;
      const isUnlimited = token && TITLES[call.name] !== SENDING && BigInt(call.amount) > MAX_TOKEN_SUPPLY;
      return {
        ...summary,
        ...(isUnlimited && UNLIMITED),
        owner,
        ...describeAmount(call.amount, token),
        isExplained,
      };
    }
  }
}

/** Returns the balance from which the transaction takes its amount. */
export function getSourceBalance({ to }: DappTransaction, tokens: readonly WalletToken[]) {
  const token = findToken(to, tokens) ?? tokens.find(({ isNative }) => isNative);
  return token?.balance;
}

/** Whether there are too few coins for the amount and the fee. False until coins and fee are known. */
export function lacksCoins({ value }: DappTransaction, coins: string | undefined, fee: string | undefined) {
  if (coins === undefined || fee === undefined) return false;
  return new Exact(value).plus(fee).gt(coins);
}

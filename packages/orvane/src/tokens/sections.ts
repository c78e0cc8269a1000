import type { WalletToken } from '../core/balances';
import type { OrvaneNetwork } from '../core/networks';
import { filterArray } from './tokensModel';

export type TokenListRow = { kind: 'token'; token: WalletToken } | { kind: 'hidden'; count: number };

/** Returns an entry for the native coin, to be shown while the customer has none of it. */
export const createEmptyCoin = ({ name, icon, symbol, decimals, id }: OrvaneNetwork): WalletToken => ({
  name,
  logo: { url: icon },
  symbol,
  decimals,
  isNative: true,
  chain_id: id,
  balance: { amount: '0', symbol, amountFormated: '0' },
  price: { amount: '0', currency: 'USD' },
  totalValue: { amount: '0.00', currency: 'USD' },
  possibleSpam: false,
});

interface Sections {
  tokens: readonly WalletToken[];
  /** Symbols that the customer doesn't want to see. */
  hidden: readonly string[];
  showsHidden: boolean;
}

/** Returns the visible tokens, a line with the number of hidden ones and, on demand, the hidden tokens. */
export function getTokenRows({ tokens, hidden, showsHidden }: Sections): TokenListRow[] {
  const { matches, rest } = filterArray(tokens, hidden);
  const toRows = (shown: WalletToken[]) => shown.map((token) => ({ kind: 'token', token }) as const);
  return [...toRows(rest), { kind: 'hidden', count: matches.length }, ...toRows(showsHidden ? matches : [])];
}

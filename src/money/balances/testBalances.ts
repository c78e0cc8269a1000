import type { AccountBalances } from '@/api/actions/balancesTreeActions';
import type { BalanceTreeNode } from '@/store/slices/balanceWallet';

const config = { country: 'AR', fiat_symbol: 'ARS', reference_currency_symbol: 'ARS' };

/**
 * Creates an account. `holdings` maps tickers to values, which are the same in local and in reference
 * currency.
 */
export function account(holdings: Record<string, string>, total = '1', success = true): BalanceTreeNode {
  const currencies = Object.entries(holdings).map(([currency, worth]) => ({
    currency,
    currency_name: currency,
    amount: '1',
    amount_fiat: worth,
    amount_reference: worth,
  }));
  const summary = { total_fiat: total, total_reference_currency: total };
  return { kind: '', name: '', label: '', success, config, children: [], currencies, summary };
}

export const balances = (accounts: Partial<AccountBalances>): AccountBalances => ({
  config,
  summary: { total_fiat: '0', total_reference_currency: '0' },
  requestedIn: 'ARS',
  ...accounts,
});

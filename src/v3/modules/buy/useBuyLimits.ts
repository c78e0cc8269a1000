import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { useBalanceOf } from '@/money/balances/useBalanceOf';
import { findLimit } from '@/money/limits/limitsModel';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';
import { findBuyProblem } from './buyModel';

interface Purchase {
  gateway: string;
  /** In the account's currency, as an unformatted decimal. */
  amount: string;
  currency: string;
}

/** Returns the account's currency, and the customer's balance in it. */
export function useAccountBalance() {
  const currency = useSelector(accountCurrencySelector) ?? '';
  return { currency, balance: useBalanceOf()(currency) };
}

/** Checks whether the amount can be bought. If it can't, `errorText` says why, except for an amount of 0. */
export function useBuyLimits({ gateway, amount, currency }: Purchase): { error: boolean; errorText: string } {
  const { t } = useTranslation();
  const { fiat } = useMoneyFormat();
  const { currency: localCurrency, balance } = useAccountBalance();
  const limit = useSelector((state: RootState) => findLimit(state.limits.data, gateway, 'BUY'));
  const problem = findBuyProblem({ amount, gateway, limit, balance });

  if (!problem) return { error: !(Number(amount) > 0), errorText: '' };
  const limitText = 'bound' in problem ? fiat({ value: problem.bound, currency: localCurrency }) : undefined;
  return { error: true, errorText: t(problem.textKey, { crypto: currency, amount: limitText }) };
}

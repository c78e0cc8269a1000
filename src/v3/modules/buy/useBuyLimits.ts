import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { useBalanceOf } from '@/money/balances/useBalanceOf';
import { findLimit } from '@/money/limits/limitsModel';
import { useMoney } from '@/money/useMoney';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';
import { findBuyProblem } from './buyModel';

interface Purchase {
  gateway: string;
  /** Plain digits of the account's money. */
  amount: string;
  currency: string;
}

/** What the customer has in their own money. */
export function useOwnMoney() {
  const currency = useSelector(accountCurrencySelector) ?? '';
  return { currency, balance: useBalanceOf()(currency) };
}

/** Whether so much can be bought; the text says why it can't. */
export function useBuyLimits({ gateway, amount, currency }: Purchase): { error: boolean; errorText: string } {
  const { t } = useTranslation();
  const { format } = useMoney();
  const { currency: money, balance } = useOwnMoney();
  const limit = useSelector((state: RootState) => findLimit(state.limits.data, gateway, 'BUY'));
  const problem = findBuyProblem({ amount, gateway, limit, balance });
  if (!problem) return { error: !(Number(amount) > 0), errorText: '' };
  const bound = 'bound' in problem ? format({ value: problem.bound, currency: money }) : undefined;
  return { error: true, errorText: t(problem.textKey, { crypto: currency, amount: bound }) };
}

import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { useBalanceOf } from '@/money/balances/useBalanceOf';
import { feesOfPair, findGatewayAction } from '@/money/gateways/gatewayActions';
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

/** What a purchase costs through a gateway, in percent. */
export function useBuyFees({ gateway, currency }: Omit<Purchase, 'amount'>) {
  const money = useSelector(accountCurrencySelector) ?? '';
  const action = useSelector((state: RootState) =>
    findGatewayAction(state.gateways.allGatewaysData, gateway, 'BUY'),
  );
  const { fee: feePercentage, alternativeFee } = feesOfPair(action, `${currency}_${money}`);
  return { feePercentage, /** When another coin pays it. */ alternativePercentage: alternativeFee };
}

/** What the customer has in his own money. */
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

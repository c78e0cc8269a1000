import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { getBalances } from '@/api/actions/balanceActions';
import { getLimits } from '@/api/actions/limitsActions';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { GatewayAmount } from '@/components/amount/GatewayAmount';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { useKnownBalance } from '@/money/balances/useBalanceOf';
import { accountCurrencySelector } from '@/store/selectors';
import type { AppDispatch } from '@/store/store';

/** How much the customer takes out. */
export default function CashOutAmount() {
  const dispatch = useDispatch<AppDispatch>();
  const withdrawal = useRouteParams('CashOutAmount');
  const currency = useSelector(accountCurrencySelector);
  const { balance } = useKnownBalance(currency);
  useNavigationHeaderTitle('how_much_do_you_want_to_cash_out');
  useEffect(() => {
    dispatch(getBalances());
    dispatch(getLimits());
  }, [dispatch]);
  return (
    <GatewayAmount
      gateway={withdrawal.gateway}
      action="WITHDRAWAL"
      balance={balance}
      onContinue={(amount) => navigationService.navigate('CashOutConfirm', { ...withdrawal, amount })}
      testID="btn-cashout-amount-continue"
    />
  );
}

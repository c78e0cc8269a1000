import { useSelector } from 'react-redux';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { GatewayAmount } from '@/components/amount/GatewayAmount';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { useAvailableBalance } from '@/money/balances/useBalanceOf';
import { accountCurrencySelector } from '@/store/selectors';

/** Screen for the amount of a withdrawal. */
export default function CashOutAmount() {
  const withdrawal = useRouteParams('CashOutAmount');
  const currency = useSelector(accountCurrencySelector);
  const { balance, state, retry } = useAvailableBalance(currency);
  useNavigationHeaderTitle('how_much_do_you_want_to_cash_out');

  if (balance === undefined) return <LoadingOrError state={state} retry={retry} />;
  return (
    <Page isFrame>
      <GatewayAmount
        gateway={withdrawal.gateway}
        action="WITHDRAWAL"
        balance={balance}
        onContinue={(amount) => navigationService.navigate('CashOutConfirm', { ...withdrawal, amount })}
        testID="btn-cashout-amount-continue"
      />
    </Page>
  );
}

import { useTranslation } from 'react-i18next';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { BalanceChoice } from '@/components/currencies/BalanceChoice';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { isZero } from '../payModel';
import { usePayBalances } from '../usePayBalances';

/** Screen to choose the balance that pays. */
export default function PaySelectCurrency() {
  const { t } = useTranslation();
  const { state, retry, balances, localCurrency } = usePayBalances();
  const { bill, currency: current } = useRouteParams('PaySelectCurrency');
  useNavigationHeaderTitle('qr_payments_confirm_payment_select_currency_label');
  return (
    <BalanceChoice
      state={state}
      retry={retry}
      balances={balances.map(({ currency, amount, worth }) => ({
        currency,
        amount,
        worth:
          worth === undefined || currency === localCurrency
            ? undefined
            : { value: worth, currency: localCurrency },
        isEmpty: isZero(amount),
      }))}
      initialCurrency={current || undefined}
      buttonText={t('qr_payments_select_currency_button')}
      searchText={t('qr_payments_select_currency_search_placeholder')}
      testID="btn-pay-select-currency"
      onSelect={(currency) => navigationService.navigate('PayConfirm', { bill, currency })}
    />
  );
}

import { useTranslation } from 'react-i18next';
import { setCurrency } from '@/api/actions/tagActions';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { BalanceChoice } from '@/components/currencies/BalanceChoice';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { useAppDispatch } from '@/store/useAppDispatch';
import { useTagAmounts } from '../useTagAmounts';

/** Screen for choosing the balance from which a transfer is paid. */
export default function TagSelectCurrency() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { receiver } = useRouteParams('TagSelectCurrency');
  const { state, retry, reason, cryptos, localCurrency } = useTagAmounts();
  useNavigationHeaderTitle('zelto_tag_select_currency_title');
  return (
    <BalanceChoice
      state={state}
      retry={retry}
      reason={reason}
      balances={cryptos.map(({ currency, amount, worth, isEmpty }) => ({
        currency,
        amount,
        worth:
          worth === undefined || currency === localCurrency
            ? undefined
            : { value: worth, currency: localCurrency },
        isEmpty,
      }))}
      buttonText={t('zelto_tag_select_currency_button')}
      testID="btn-tag-select-currency"
      onSelect={(currency) => {
        dispatch(setCurrency(currency));
        navigationService.navigate('TagInput', { receiver, currency });
      }}
    />
  );
}

import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { BalanceDetail } from '@/components/currencies/BalanceDetail';
import { CurrenciesList } from '@/components/currencies/CurrenciesList';
import { Page } from '@/components/Page';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';

/** Screen on which the customer chooses the balance that pays for the US dollar account. */
export default function BalanceCurrencySelector() {
  const { t } = useCountryTranslation();
  const { data, onListenerPressCurrency } = useRouteParams('BalanceCurrencySelector');
  useNavigationHeaderTitle('bank_account_external_balance_selector_header');
  return (
    <Page hasNoMargins>
      <CurrenciesList
        hasSearch={false}
        subtitle={t('bank_account_external_balance_selector_title')}
        listEmptyTitle={t('bank_account_usd_deposit_title')}
        data={data.map(({ ticker, label }) => ({ ticker, name: label }))}
        onPressItem={(ticker) => {
          const currency = data.find((option) => option.ticker === ticker);
          navigationService.goBack();
          if (currency) onListenerPressCurrency({ currency });
        }}
        renderDetail={(ticker) => <BalanceDetail currency={ticker} always hasOwnWorth />}
      />
    </Page>
  );
}

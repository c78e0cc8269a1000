import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { openRoute, useRouteParams } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { CurrenciesList } from '@/components/currencies/CurrenciesList';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { useTradedList } from '@/money/currencies/useCurrencies';
import { accountCurrencySelector } from '@/store/selectors';
import { getFirstBuyScreen } from '../buyGateways';

/** Screen with the coins that can be bought through a gateway. */
export default function BuySelectCrypto() {
  const { t } = useTranslation();
  useScreenTitle(t('dashboard_select_crypto_title'));
  const { gateway } = useRouteParams('BuySelectCrypto');
  const localCurrency = useSelector(accountCurrencySelector) ?? '';
  const { currencies, state, retry } = useTradedList({ action: 'BUY', gateway });

  const handleSelect = (ticker: string) => {
    const screen = getFirstBuyScreen(gateway, ticker, localCurrency);
    if (screen) openRoute(screen);
  };

  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  return (
    <Page hasNoMargins>
      <CurrenciesList
        listEmptyTitle={t('buy_select_crypto_list_empty_title')}
        data={currencies}
        onPressItem={handleSelect}
      />
    </Page>
  );
}

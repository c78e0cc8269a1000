import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { setData } from '@/api/actions/opsActions';
import { openRoute, useRouteParams } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { CurrenciesList } from '@/components/currencies/CurrenciesList';
import { FeatureUnavailable } from '@/components/FeatureUnavailable';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { countryCodes } from '@/lib/core/countries';
import { useTradedList } from '@/money/currencies/useCurrencies';
import { useGatewayList } from '@/money/gateways/useGateways';
import { accountCountrySelector, accountCurrencySelector, depositCurrencySelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';
import { getAvailableGateways, getScreenAfterCoin } from './globalModel';

/** Screen for choosing the coin to sell, for accounts without a fiat balance. Purchases begin in `Buy`. */
export default function SelectCryptoGlobal() {
  const { t } = useTranslation();
  useScreenTitle(t('dashboard_select_crypto_title'));
  const dispatch = useAppDispatch();
  const { action = 'SELL', gateway } = useRouteParams('SelectCryptoGlobal') ?? {};
  const country = useSelector(accountCountrySelector);
  const localCurrency = useSelector(accountCurrencySelector);
  const depositCurrency = useSelector(depositCurrencySelector);
  const tradedList = useTradedList({ action });
  const gatewayList = useGatewayList();

  const isUruguayan = country === countryCodes.URUGUAY;
  const isUruguayanSale = isUruguayan && action === 'SELL';
  // In Uruguay bank transfers are credited in the deposit currency, so no other coin can be bought with them.
  const isDepositCurrencyOnly = isUruguayan && action === 'BUY' && gateway === 'bank-transfer';
  const currencies = tradedList.currencies.filter(
    ({ ticker, type }) => type !== 'FIAT' && (!isDepositCurrencyOnly || ticker === depositCurrency),
  );
  const operation = { country, action, money: localCurrency, depositCurrency };
  // If no payment method is available, the customer is told before choosing a coin.
  const hasPaymentMethod =
    gateway !== undefined ||
    getAvailableGateways(gatewayList.all, operation).some(
      (method) => !isUruguayanSale || method.gateway === 'bank-transfer',
    );

  const handleSelect = (ticker: string) => {
    dispatch(
      setData({
        ticker,
        type: currencies.find((currency) => currency.ticker === ticker)?.type,
        currency_pair: `${ticker}_${localCurrency}`,
        action,
        gateway: (isUruguayanSale ? 'bank-transfer' : gateway) ?? null,
      }),
    );
    openRoute(getScreenAfterCoin(ticker, gateway, { country, action }));
  };

  if (tradedList.state !== 'success')
    return <LoadingOrError state={tradedList.state} retry={tradedList.retry} />;
  if (gatewayList.state !== 'success')
    return <LoadingOrError state={gatewayList.state} retry={gatewayList.retry} />;
  const unavailableText = t(action === 'SELL' ? 'sell_empty_list' : 'buy_empty_list');
  if (!hasPaymentMethod || currencies.length === 0) return <FeatureUnavailable text={unavailableText} />;
  return (
    <Page hasNoMargins>
      <CurrenciesList
        hasSearch={false}
        listEmptyTitle={unavailableText}
        data={currencies}
        testID="balance-badge-logo"
        onPressItem={handleSelect}
      />
    </Page>
  );
}

import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
import { setData } from '@/api/actions/opsActions';
import { openRoute, useRouteParams } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { CurrenciesList } from '@/components/currencies/CurrenciesList';
import { FeatureUnavailable } from '@/components/FeatureUnavailable';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { countryCodes } from '@/lib/core/basics';
import { useTradedList } from '@/money/currencies/useCurrencies';
import { useGatewayList } from '@/money/gateways/useGateways';
import { accountCountrySelector, accountCurrencySelector, depositCurrencySelector } from '@/store/selectors';
import { getAvailableGateways, screenAfterCoin } from './globalModel';

/** Screen for choosing the coin to buy or sell, for accounts without a fiat balance. */
export default function SelectCryptoGlobal() {
  const { t } = useTranslation();
  useScreenTitle(t('dashboard_select_crypto_title'));
  const dispatch = useDispatch();
  const { action = 'SELL', gateway } = useRouteParams('SelectCryptoGlobal') ?? {};
  const country = useSelector(accountCountrySelector);
  const money = useSelector(accountCurrencySelector);
  const depositCurrency = useSelector(depositCurrencySelector);
  const isUruguayan = country === countryCodes.URUGUAY;
  // In Uruguay bank transfers are credited in the deposit currency, so no other coin can be bought with them.
  const onlyDeposit = isUruguayan && action === 'BUY' && gateway === 'bank-transfer';
  const { currencies: traded, state, retry } = useTradedList({ action });
  const currencies = traded.filter(
    ({ ticker, type }) => type !== 'FIAT' && (!onlyDeposit || ticker === depositCurrency),
  );
  const gatewayList = useGatewayList();
  const isUruguayanSale = isUruguayan && action === 'SELL';
  // If no payment method is available, the customer is told before choosing a coin.
  const isOpen =
    gateway !== undefined ||
    getAvailableGateways(gatewayList.all, { country, action, money, depositCurrency }).some(
      (method) => !isUruguayanSale || method.gateway === 'bank-transfer',
    );
  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  if (gatewayList.state !== 'success')
    return <LoadingOrError state={gatewayList.state} retry={gatewayList.retry} />;
  if (!isOpen || currencies.length === 0)
    return <FeatureUnavailable text={t(action === 'SELL' ? 'sell_empty_list' : 'buy_empty_list')} />;
  return (
    <Page hasNoMargins>
      <CurrenciesList
        listEmptyTitle={t(`dashboard_select_crypto_disabled_${action}`)}
        data={currencies}
        testID="balance-badge-logo"
        onPressItem={(ticker) => {
          const type = currencies.find((currency) => currency.ticker === ticker)?.type;
          dispatch(
            setData({
              ticker,
              type,
              currency_pair: `${ticker}_${money}`,
              action,
              gateway: (isUruguayanSale ? 'bank-transfer' : gateway) ?? null,
            }),
          );
          openRoute(screenAfterCoin(ticker, gateway, { country, action }));
        }}
      />
    </Page>
  );
}

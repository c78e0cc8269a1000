import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { setData } from '@/api/actions/opsActions';
import { CurrencyTypes } from '@/app/shared/currencyKinds';
import { openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { useInfoHeader } from '@/app/shared/screens/useInfoHeader';
import { AmountWithValue } from '@/components/currencies/AmountWithValue';
import { BalanceDetail } from '@/components/currencies/BalanceDetail';
import { CurrenciesList } from '@/components/currencies/CurrenciesList';
import { CurrencyBadges } from '@/components/currencies/CurrencyBadges';
import { FeatureUnavailable } from '@/components/FeatureUnavailable';
import { InfoSheet } from '@/components/InfoSheet';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { useOfferedCurrencies } from '@/money/currencies/useCurrencies';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import type { RootState } from '@/store/rootReducer';
import type { CurrencyInfo } from '@/store/slices/currencies';
import { useAppDispatch } from '@/store/useAppDispatch';
import { trackReceive } from '../receiveEvents';

const FIAT_SCREEN = 'CashInMethods';
const isFiat = ({ type }: CurrencyInfo) => type === CurrencyTypes.FIAT;

/** Screen for choosing the currency to receive. */
export default function ReceiveSelectCurrency() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const [isInfoOpen, setInfoOpen] = useState(false);
  const { state, retry } = useResources(resources.currencies);
  // Balances aren't needed to receive something, so the list is shown even if they can't be loaded.
  const totals = useResources(resources.totals);
  const depositCurrencies = useOfferedCurrencies('DEPOSIT').filter(
    (currency) => isFiat(currency) && isScreenAvailable(FIAT_SCREEN),
  );
  const receiveCurrencies = useOfferedCurrencies('RECEIVE').filter((currency) => !isFiat(currency));
  const balances = useSelector(({ balanceWallet }: RootState) => balanceWallet.data.wallet?.currencies) ?? [];

  const infoTitle = t('receive_crypto_select_crypto_bottom_sheet_title');
  useInfoHeader({
    title: t('receive_crypto_select_crypto_title'),
    label: infoTitle,
    onPress: () => setInfoOpen(true),
    testID: 'btn-receive-crypto-select-crypto-info',
  });

  const toSectionRows = (section: string, currencies: readonly CurrencyInfo[]) =>
    currencies.map(({ ticker, name }) => ({ ticker, name, section }));
  const renderDetail = (ticker: string) => {
    if (totals.state === 'error') return <AmountWithValue amount="-" />;
    const hasBalance = balances.some(({ currency }) => currency === ticker);
    if (hasBalance) return <BalanceDetail currency={ticker} />;
    return <CurrencyBadges currency={ticker} location="receive" showIcon />;
  };
  const handleSelect = (currency: string) => {
    trackReceive('select_receive_currency', { currency });
    const isDeposit = depositCurrencies.some(({ ticker }) => ticker === currency);
    if (!isDeposit) {
      openRoute({ name: 'ReceiveCrypto', params: { currency } });
      return;
    }
    dispatch(setData({ operation_type: 'DEPOSIT', action: 'DEPOSIT' }));
    openRoute({ name: FIAT_SCREEN, params: { currency } });
  };

  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  if (depositCurrencies.length + receiveCurrencies.length === 0)
    return <FeatureUnavailable text={t('dashboard_select_crypto_disabled_RECEIVE')} />;
  return (
    <Page hasNoMargins>
      <CurrenciesList
        subtitle={t('receive_crypto_select_crypto_subtitle')}
        data={[
          ...toSectionRows(t('receive_crypto_select_crypto_fiat_title'), depositCurrencies),
          ...toSectionRows(t('receive_crypto_select_crypto_crypto_title'), receiveCurrencies),
        ]}
        listEmptyTitle={t('super_input_error_could_not_search')}
        testID="receive-select-currency"
        renderDetail={renderDetail}
        onPressItem={handleSelect}
      />
      <InfoSheet
        isVisible={isInfoOpen}
        onClose={() => setInfoOpen(false)}
        title={infoTitle}
        text={t('receive_crypto_select_crypto_bottom_sheet_subtitle')}
      />
    </Page>
  );
}

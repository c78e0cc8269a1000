import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { CurrencyTypes } from '@/app/shared/currencyKinds';
import { openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { useInfoHeader } from '@/app/shared/screens/useInfoHeader';
import { BalanceDetail } from '@/components/currencies/BalanceDetail';
import { CurrenciesList } from '@/components/currencies/CurrenciesList';
import { FeatureUnavailable } from '@/components/FeatureUnavailable';
import { InfoSheet } from '@/components/InfoSheet';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { isBalanceMoreThanDust } from '@/money/amounts';
import { useGetBalancesWallet } from '@/money/balances/useGetBalancesWallet';
import { hasEnabledAction } from '@/money/currencies/currenciesModel';
import { useCurrencies } from '@/money/currencies/useCurrencies';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { SendCryptoEvents, trackSend, trackSendView } from '../sendEvents';

const FIAT_SCREEN = 'SendSuperInput';

/** Screen for choosing the balance to send from. */
export default function SendCryptoSelectCrypto() {
  const { t } = useTranslation();
  const [isInfoOpen, setInfoOpen] = useState(false);
  const { isFiat, currencies, hasBalance, state, retry } = useSendCurrencies();
  useFocusEffect(useCallback(() => trackSendView(SendCryptoEvents.VIEW_SEND), []));

  const infoTitle = t('send_crypto_select_crypto_bottom_sheet_title');
  useInfoHeader({
    title: t('send_crypto_select_crypto_title'),
    label: infoTitle,
    onPress: () => setInfoOpen(true),
  });

  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  if (hasBalance && currencies.length === 0)
    return <FeatureUnavailable text={t('dashboard_select_crypto_disabled_SEND')} />;
  return (
    <Page hasNoMargins>
      <CurrenciesList
        subtitle={t('send_crypto_select_crypto_subtitle')}
        data={currencies}
        listEmptyTitle={t('no_enough_balance')}
        testID="send-select-currency"
        renderDetail={(ticker) => <BalanceDetail currency={ticker} always />}
        onPressItem={(currency) => {
          trackSend(SendCryptoEvents.SELECT_SEND_CURRENCY, { crypto_currency: currency });
          openRoute({ name: isFiat(currency) ? FIAT_SCREEN : 'SendCryptoAddress', params: { currency } });
        }}
      />
      <InfoSheet
        isVisible={isInfoOpen}
        onClose={() => setInfoOpen(false)}
        title={infoTitle}
        text={t('send_crypto_select_crypto_bottom_sheet_subtitle')}
      />
    </Page>
  );
}

/** Returns the balances that can be sent or withdrawn, fiat money first. */
function useSendCurrencies() {
  const { t } = useTranslation();
  const { getCurrencyInfo } = useCurrencies();
  const { data } = useGetBalancesWallet();
  const loadState = useResources(resources.totals, resources.currencies);
  const isFiat = (ticker: string) => getCurrencyInfo(ticker)?.type === CurrencyTypes.FIAT;
  const held = (data.wallet?.currencies ?? []).filter(({ amount }) => isBalanceMoreThanDust(amount));
  const listed = held.filter(({ currency }) => {
    const isOpen = hasEnabledAction(getCurrencyInfo(currency)?.actions ?? [], [
      isFiat(currency) ? 'WITHDRAWAL' : 'SEND',
    ]);
    return isOpen && (!isFiat(currency) || isScreenAvailable(FIAT_SCREEN));
  });
  const toSectionRows = (section: string, ofFiat: boolean) =>
    listed
      .filter(({ currency }) => isFiat(currency) === ofFiat)
      .map(({ currency, currency_name }) => ({ ticker: currency, name: currency_name, section }));
  // If the exchange couldn't read the wallet, its list is empty although the customer may have balances.
  const isUnread = loadState.state === 'success' && !data.wallet?.success;
  return {
    isFiat,
    ...loadState,
    state: isUnread ? 'error' : loadState.state,
    hasBalance: held.length > 0,
    currencies: [
      ...toSectionRows(t('send_crypto_select_crypto_fiat_title'), true),
      ...toSectionRows(t('send_crypto_select_crypto_crypto_title'), false),
    ],
  };
}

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

  const handleSelect = (currency: string) => {
    trackSend(SendCryptoEvents.SELECT_SEND_CURRENCY, { crypto_currency: currency });
    openRoute({ name: isFiat(currency) ? FIAT_SCREEN : 'SendCryptoAddress', params: { currency } });
  };

  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  if (hasBalance && currencies.length === 0)
    return <FeatureUnavailable text={t('dashboard_select_crypto_disabled_SEND')} />;
  return (
    <Page hasNoMargins>
      <CurrenciesList
        subtitle={t('send_crypto_select_crypto_subtitle')}
        data={currencies}
        listEmptyTitle={t(hasBalance ? 'super_input_error_could_not_search' : 'no_enough_balance')}
        testID="send-select-currency"
        renderDetail={(ticker) => <BalanceDetail currency={ticker} always />}
        onPressItem={handleSelect}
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
  const canSend = (ticker: string) => {
    const actions = getCurrencyInfo(ticker)?.actions ?? [];
    if (!isFiat(ticker)) return hasEnabledAction(actions, ['SEND']);
    return hasEnabledAction(actions, ['WITHDRAWAL']) && isScreenAvailable(FIAT_SCREEN);
  };

  const balances = (data.wallet?.currencies ?? []).filter(({ amount }) => isBalanceMoreThanDust(amount));
  const sendableBalances = balances.filter(({ currency }) => canSend(currency));
  const toSectionRows = (section: string, sectionBalances: typeof balances) =>
    sectionBalances.map(({ currency, currency_name }) => ({
      ticker: currency,
      name: currency_name,
      section,
    }));
  // If the exchange couldn't read the wallet, its list is empty although the customer may have balances.
  const isWalletUnknown = loadState.state === 'success' && !data.wallet?.success;

  return {
    isFiat,
    ...loadState,
    state: isWalletUnknown ? 'error' : loadState.state,
    hasBalance: balances.length > 0,
    currencies: [
      ...toSectionRows(
        t('send_crypto_select_crypto_fiat_title'),
        sendableBalances.filter(({ currency }) => isFiat(currency)),
      ),
      ...toSectionRows(
        t('send_crypto_select_crypto_crypto_title'),
        sendableBalances.filter(({ currency }) => !isFiat(currency)),
      ),
    ],
  };
}

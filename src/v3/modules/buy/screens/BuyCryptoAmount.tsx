import { useNavigation } from '@react-navigation/native';
import { NorvelaButton, TextView } from '@zelto/norvela';
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { SpecialCoins } from '@/app/shared/currencyKinds';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { AmountEntry } from '@/components/amount/AmountEntry';
import type { CryptoInputHandle } from '@/components/amount/CryptoInput';
import { CurrencyBadges } from '@/components/currencies/CurrencyBadges';
import { LoadingOrError } from '@/components/LoadingOrError';
import { RemainingLimitsAlert } from '@/components/limits/RemainingLimitsAlert';
import { Page } from '@/components/Page';
import { CurrencyHeader } from '@/components/quotes/CurrencyHeader';
import { useCurrencies } from '@/money/currencies/useCurrencies';
import { calculateTradeCosts } from '@/money/fees';
import { useFees } from '@/money/gateways/useGateways';
import { useRemainingLimitsAlert } from '@/money/limits/useRemainingLimitsAlert';
import { useRate } from '@/money/prices/usePrice';
import { useTradeData } from '@/money/quotes/useTradeData';
import { useFeeFormat } from '@/money/useFeeFormat';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { BuyEvents, trackBuy, trackBuyView } from '../buyEvents';
import { SelectCryptoBottomSheet } from '../components/SelectCryptoBottomSheet';
import { useAccountBalance, useBuyLimits } from '../useBuyLimits';

const txn_type = 'BUY';

/** Screen on which the customer chooses a coin and how much money to spend on it. */
export default function BuyCryptoAmount() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const params = useRouteParams('BuyCryptoAmount');
  const { gateway } = params;
  const money = useMoneyFormat();
  const { formatFeeLine } = useFeeFormat(txn_type);
  const { currency: localCurrency, balance } = useAccountBalance();
  const { getCurrencyInfo } = useCurrencies();
  const amountInput = useRef<CryptoInputHandle>(null);
  const [amount, setAmount] = useState('0');
  const [currency, setCurrency] = useState(params.currency ?? SpecialCoins.ZQD);
  const [isPickerOpen, setPickerOpen] = useState(false);

  const { state, retry } = useTradeData();
  const rate = useRate(currency, localCurrency);
  const pair = `${currency}_${localCurrency}`;
  const { value: fees, loadState } = useFees({ gateway, action: txn_type, pair });
  const { error, errorText } = useBuyLimits({ gateway, amount, currency });
  const { alertTypeData } = useRemainingLimitsAlert({ gateway, action: txn_type });

  useEffect(() => {
    trackBuyView(BuyEvents.View_trade, { txn_type });
  }, []);
  useEffect(() => {
    const handleOpenPicker = () => {
      trackBuy(BuyEvents.Select_trade_destination_currency, { txn_type });
      setPickerOpen(true);
    };
    navigation.setOptions({
      title: `${t('buy')} ${currency}`,
      headerTitle: () => <CurrencyHeader from={localCurrency} to={currency} onPressTo={handleOpenPicker} />,
    });
  }, [navigation, t, localCurrency, currency]);

  const handleUseAll = () => {
    amountInput.current?.fillFiat(balance);
    trackBuy(BuyEvents.Select_trade_all_balance);
  };
  const handleSelectCurrency = (ticker: string) => {
    trackBuy(BuyEvents.Select_trade_source_currency_option, { currency_selected: ticker, txn_type });
    setCurrency(ticker);
    navigation.setParams({ currency: ticker });
  };
  const handleContinue = () => {
    trackBuy(BuyEvents.Select_trade_continue, {
      txn_type,
      source_currency: localCurrency,
      destination_currency: currency,
      total_fiat: Number(amount),
    });
    navigationService.navigate('BuyCryptoConfirm', { amount, currency, gateway });
  };

  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  if (!fees) return <LoadingOrError {...loadState} />;
  const costs = calculateTradeCosts({ amount, moneyTicker: localCurrency, fees });
  const balanceText = money.fiat({ value: balance, currency: localCurrency });
  return (
    <Page>
      <AmountEntry
        entry={amountInput}
        cryptoTicker={currency}
        conversionRate={rate?.buy_rate}
        onValueChange={(_numbers, exact) => setAmount(exact.money ?? '0')}
      >
        <NorvelaButton
          buttonType="TEXT_LINK"
          buttonSize="MEDIUM"
          text={`${t('use_all_my_funds')} (${balanceText})`}
          onPress={handleUseAll}
        />
        <CurrencyBadges currency={currency} location="buy" />
        {getCurrencyInfo(currency)?.has_fee && (
          <TextView fontSize="BodyM" textColor="neutralLight">
            {formatFeeLine(costs)}
          </TextView>
        )}
        {errorText ? (
          <TextView fontSize="BodyM" textColor="error" nativeProps={{ role: 'alert' }}>
            {errorText}
          </TextView>
        ) : null}
        <RemainingLimitsAlert gateway={gateway} action={txn_type} />
      </AmountEntry>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('continue')}
        disabled={error || !rate || alertTypeData.status === 'Error'}
        onPress={handleContinue}
      />
      <SelectCryptoBottomSheet
        isVisible={isPickerOpen}
        selectedCurrency={currency}
        onClose={() => setPickerOpen(false)}
        onSelectCurrency={handleSelectCurrency}
      />
    </Page>
  );
}

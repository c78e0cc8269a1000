import { useNavigation } from '@react-navigation/native';
import { toDecimal } from '@zelto/core-library';
import { NorvelaButton, TextView } from '@zelto/norvela';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { setData } from '@/api/actions/opsActions';
import { endpoints } from '@/api/endpoints';
import { createLatestRequest } from '@/api/latest';
import { attempt } from '@/api/outcome';
import { UnusableResponse } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { pushAlert } from '@/app/shared/pushAlert';
import { AmountEntry } from '@/components/amount/AmountEntry';
import type { CryptoInputHandle } from '@/components/amount/CryptoInput';
import { CurrencyBadges } from '@/components/currencies/CurrencyBadges';
import { CurrencySheet } from '@/components/currencies/CurrencySheet';
import { PriceDetail } from '@/components/currencies/PriceDetail';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Advertisement } from '@/components/notices/Advertisement';
import { Page } from '@/components/Page';
import { CurrencyHeader } from '@/components/quotes/CurrencyHeader';
import { useExclusiveTask } from '@/lib/core/useExclusiveTask';
import { isBalanceMoreThanDust } from '@/money/amounts';
import { useInitialOperation } from '@/money/begunOperation';
import { countBuyTooltip } from '@/money/currencies/buyTooltip';
import { useCurrencies, useTradedList } from '@/money/currencies/useCurrencies';
import { calculateTradeCosts } from '@/money/fees';
import type { Pairs } from '@/money/quotes/useGuaranteedPrice';
import { useTradeData } from '@/money/quotes/useTradeData';
import { useFeeFormat } from '@/money/useFeeFormat';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { openURL } from '@/platform/openURL';
import { fetchConfig } from '@/platform/remoteConfiguration';
import { settings } from '@/settings';
import { ratesDataSelector } from '@/store/selectors';
import type { CurrencyInfo } from '@/store/slices/currencies';
import type { PricePromise } from '@/store/slices/promise';
import { useAppDispatch } from '@/store/useAppDispatch';
import { SellEvents, trackSell, trackSellView } from '../sellEvents';
import { findSellProblems, findUsedUpLimitKey } from '../sellModel';
import { useSellTerms } from '../useSellTerms';

const txn_type = 'SELL';

/** Screen for choosing the coin to sell and the amount. */
export default function SellCryptoAmount() {
  const { crypto, currency } = useRouteParams('SellCryptoAmount') ?? {};
  const operationTicker = useInitialOperation().ticker;
  const { state, retry } = useTradeData();
  const { t } = useTranslation();
  const { currencies: tradedCurrencies, ...list } = useTradedList({ action: txn_type });
  const sellableCurrencies = useSellableCurrencies(tradedCurrencies);
  useEffect(() => {
    trackSellView(SellEvents.View_trade, { txn_type });
    fetchConfig();
    countBuyTooltip().catch(() => undefined);
  }, []);

  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  if (list.state === 'loading') return <LoadingOrError {...list} />;
  const isLoaded = list.state === 'success';
  if (isLoaded && tradedCurrencies.length === 0)
    return <LoadingOrError state="error" retry={list.retry} reason={t('sell_empty_list')} />;
  const requestedTicker = crypto ?? currency;
  const isRequestedTraded = tradedCurrencies.some(({ ticker }) => ticker === requestedTicker);
  if (isLoaded && requestedTicker && !isRequestedTraded)
    return (
      <LoadingOrError
        state="error"
        retry={list.retry}
        reason={t('sell_currency_closed', { currency: requestedTicker })}
        alternative={{
          text: t('trade_other_currency'),
          onPress: () => navigationService.replace('SellCryptoAmount'),
        }}
      />
    );
  // If the route names a coin of which the customer has none, that coin stays selected and the screen reports
  // the missing balance. No other coin takes its place.
  const defaultCurrency =
    sellableCurrencies.find(({ ticker }) => ticker === operationTicker) ?? sellableCurrencies[0];
  const initialTicker = requestedTicker || defaultCurrency?.ticker || operationTicker || 'BTC';
  return (
    <Page isFrame>
      <SaleForm initialTicker={initialTicker} sellableCurrencies={sellableCurrencies} />
    </Page>
  );
}

/** Returns the coins that the customer has and can sell for money. */
function useSellableCurrencies(currencies: readonly CurrencyInfo[]) {
  const rates = useSelector(ratesDataSelector);
  // What is used here is the same for all coins, so no ticker is needed.
  const { money, balanceOf } = useSellTerms('');
  const hasPrice = (coin: string) => rates.some(({ ticker }) => ticker === `${coin}_${money}`);
  return currencies.filter(({ ticker }) => hasPrice(ticker) && isBalanceMoreThanDust(balanceOf(ticker)));
}

/** Tracks that the list of coins was opened or closed. */
const trackPicker = () => trackSell(SellEvents.Select_trade_source_currency, { txn_type });
const trackSelection = (currency_selected: string) =>
  trackSell(SellEvents.Select_trade_source_currency_option, { currency_selected, txn_type: 'sell' });

/** Requests a price that the exchange guarantees for a while. */
const requestPrice = (pairs: Pairs) =>
  attempt(async () => {
    const api = await createApi('PROMISE_REQUEST', true);
    const response = await api.post<PricePromise>(endpoints.promiseUrl, pairs);
    if (response && !response.data?.uuid) throw new UnusableResponse('a price');
    return response?.data;
  });

interface SaleFormProps {
  initialTicker: string;
  sellableCurrencies: readonly CurrencyInfo[];
}

function SaleForm({ initialTicker, sellableCurrencies }: SaleFormProps) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const { fiat, format } = useMoneyFormat();
  const { formatFeeLine } = useFeeFormat('SELL');
  const { getCurrencyInfo } = useCurrencies();
  const amountInput = useRef<CryptoInputHandle>(null);
  const [ticker, setTicker] = useState(initialTicker);
  const [amounts, setAmounts] = useState({ money: '0', crypto: '0' });
  const [isPickerOpen, setPickerOpen] = useState(false);
  const { isBusy: isRequestingPrice, runTask } = useExclusiveTask();
  // The price is dropped if the customer edits the form before it arrives.
  const [latestPrice] = useState(createLatestRequest);
  const terms = useSellTerms(ticker);
  const { money, limit, fees, loadState, rate } = terms;
  const balance = terms.balanceOf(ticker);

  const trackInitialTicker = useEffectEvent(() => trackSelection(ticker));
  useEffect(() => trackInitialTicker(), []);

  useEffect(() => {
    const handleOpenPicker = () => {
      trackPicker();
      setPickerOpen(true);
    };
    navigation.setOptions({
      title: `${t('sell')} ${ticker}`,
      headerTitle: () => <CurrencyHeader from={ticker} to={money} onPressFrom={handleOpenPicker} />,
    });
  }, [navigation, t, ticker, money]);

  const handleUseAll = () => {
    trackSell(SellEvents.Select_trade_all_balance);
    amountInput.current?.fillCrypto(balance);
  };
  const handleClosePicker = () => {
    trackPicker();
    setPickerOpen(false);
  };
  const handleSelectCurrency = (selected: string) => {
    trackSelection(selected);
    dispatch(setData({ ticker: selected, name: getCurrencyInfo(selected)?.name }));
    setTicker(selected);
    // Keeps the route's coin up to date, so that opening this screen for another coin starts with an empty
    // form.
    navigation.setParams({ currency: selected, crypto: undefined });
    if (selected !== ticker) amountInput.current?.fillCrypto(0);
    handleClosePicker();
  };
  const handleChangeAmounts = (exact: { money?: string; crypto?: string }) => {
    const newAmounts = { money: exact.money ?? '0', crypto: exact.crypto ?? '0' };
    // A new rate changes only one of the two amounts.
    const isEdited = newAmounts.money !== amounts.money && newAmounts.crypto !== amounts.crypto;
    if (isEdited) latestPrice.forget();
    setAmounts(newAmounts);
  };
  const handleContinue = async () => {
    const feeCoin = fees?.alternativeTicker;
    const price = await latestPrice.send(() =>
      requestPrice({
        currency_pair: `${ticker}_${money}`,
        alt_currency_pair: feeCoin ? `${feeCoin}_${money}` : null,
      }),
    );
    if (!price.isLatest || !navigation.isFocused()) return;
    const outcome = price.response;
    if (outcome.status === 'skipped') return;
    if (outcome.status !== 'done') {
      // The exchange's reason is shown first, right after this function has ended.
      setTimeout(() => pushAlert(t('whoops')));
      return;
    }
    trackSell(SellEvents.Select_trade_continue, {
      txn_type,
      source_currency: money,
      destination_currency: ticker,
      total_fiat: Number(amounts.money),
    });
    navigationService.navigate('SellCryptoConfirm', { crypto: amounts.crypto, ticker, price: outcome.data });
  };

  if (!fees) return <LoadingOrError {...loadState} />;
  const problems = findSellProblems({
    amount: amounts.money,
    crypto: amounts.crypto,
    moneyTicker: money,
    fees,
    balance,
    limit,
  });
  const usedUpLimitKey = findUsedUpLimitKey(limit);
  const canUseAll = !usedUpLimitKey && toDecimal(balance).gt(amounts.crypto);
  const canContinue = toDecimal(amounts.money).gt(0) && problems.length === 0 && !usedUpLimitKey;
  const costs = calculateTradeCosts({ amount: amounts.money, moneyTicker: money, fees });

  return (
    <Page>
      <AmountEntry
        entry={amountInput}
        defaultIsFiatMode={false}
        cryptoTicker={ticker}
        conversionRate={rate}
        onValueChange={(_numbers, exact) => handleChangeAmounts(exact)}
      >
        {usedUpLimitKey && (
          <Advertisement
            advertisementText={`${t(usedUpLimitKey)}${settings.supportMail}`}
            onPress={() => openURL(`mailto:${settings.supportMail}`).catch(() => undefined)}
          />
        )}
        {canUseAll && (
          <NorvelaButton
            buttonType="TEXT_LINK"
            buttonSize="MEDIUM"
            text={`${t('use_all_my_funds')} (${format({ value: balance, currency: ticker })})`}
            onPress={handleUseAll}
          />
        )}
        {problems.map((problem) => (
          <TextView key={problem.textKey} fontSize="BodyM" textColor="error" nativeProps={{ role: 'alert' }}>
            {t(problem.textKey, {
              crypto: ticker,
              amount: 'bound' in problem ? fiat({ value: problem.bound, currency: money }) : undefined,
            })}
          </TextView>
        ))}
        {problems.length === 0 && getCurrencyInfo(ticker)?.has_fee && (
          <TextView fontSize="BodyM" textColor="neutralLight">
            {formatFeeLine(costs)}
          </TextView>
        )}
        <CurrencyBadges currency={ticker} location="sell" />
      </AmountEntry>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('continue')}
        disabled={!canContinue}
        loading={isRequestingPrice}
        onPress={() => runTask(handleContinue)}
      />
      <CurrencySheet
        isVisible={isPickerOpen}
        title={t('sell_crypto_choose_the_money')}
        currencies={sellableCurrencies}
        emptyText={t('wallet_withdraw_empty_cvu_selected')}
        selected={ticker}
        badges="sell"
        renderDetail={(coin) => <PriceDetail ticker={coin} label={t('sale_price')} side="sell_rate" />}
        onClose={handleClosePicker}
        onSelect={handleSelectCurrency}
      />
    </Page>
  );
}

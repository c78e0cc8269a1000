import { useNavigation } from '@react-navigation/native';
import { toDecimal } from '@zelto/core-library';
import { NorvelaButton, TextView } from '@zelto/norvela';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
import { setData } from '@/api/actions/opsActions';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { AmountEntry } from '@/components/amount/AmountEntry';
import type { CryptoInputHandle } from '@/components/amount/CryptoInput';
import { CurrencyBadges } from '@/components/currencies/CurrencyBadges';
import { CurrencySheet } from '@/components/currencies/CurrencySheet';
import { PriceDetail } from '@/components/currencies/PriceDetail';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Advertisement } from '@/components/notices/Advertisement';
import { Page } from '@/components/Page';
import { CurrencyHeader } from '@/components/quotes/CurrencyHeader';
import { isBalanceMoreThanDust } from '@/money/amounts';
import { useInitialOperation } from '@/money/begunOperation';
import { useCurrencies, useTradedList } from '@/money/currencies/useCurrencies';
import { calculateFee } from '@/money/fees';
import { useTradeData } from '@/money/quotes/useTradeData';
import { useFeeFormat } from '@/money/useFeeFormat';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { openURL } from '@/platform/openURL';
import { fetchConfig } from '@/platform/remoteConfiguration';
import { settings } from '@/settings';
import { ratesDataSelector } from '@/store/selectors';
import type { CurrencyInfo } from '@/store/slices/currencies';
import type { AppDispatch } from '@/store/store';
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
  const offered = useSellableCurrencies(tradedCurrencies);
  useEffect(() => {
    trackSellView(SellEvents.View_trade, { txn_type });
    fetchConfig();
  }, []);
  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  if (list.state === 'loading') return <LoadingOrError {...list} />;
  const requestedTicker = crypto ?? currency;
  const isLoaded = list.state === 'success';
  if (isLoaded && tradedCurrencies.length === 0)
    return <LoadingOrError state="error" retry={list.retry} reason={t('sell_empty_list')} />;
  if (isLoaded && requestedTicker && !tradedCurrencies.some(({ ticker }) => ticker === requestedTicker))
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
  const first = offered.find(({ ticker }) => ticker === operationTicker) ?? offered[0];
  return (
    <Page isFrame>
      <SaleEntry
        initialTicker={requestedTicker ?? first?.ticker ?? operationTicker ?? 'BTC'}
        offered={offered}
      />
    </Page>
  );
}

/** The coins that the customer has and can sell for money. */
function useSellableCurrencies(currencies: readonly CurrencyInfo[]) {
  const rates = useSelector(ratesDataSelector);
  const { money, balanceOf } = useSellTerms('');
  const hasPrice = (coin: string) => rates.some(({ ticker }) => ticker === `${coin}_${money}`);
  return currencies.filter(({ ticker }) => hasPrice(ticker) && isBalanceMoreThanDust(balanceOf(ticker)));
}

/** Tracks that the list of coins was opened or closed. */
const trackChooser = () => trackSell(SellEvents.Select_trade_source_currency, { txn_type });
const trackChoice = (currency_selected: string) =>
  trackSell(SellEvents.Select_trade_source_currency_option, { currency_selected, txn_type: 'sell' });

interface SaleEntryProps {
  initialTicker: string;
  offered: ReturnType<typeof useSellableCurrencies>;
}

function SaleEntry({ initialTicker, offered }: SaleEntryProps) {
  const { t } = useTranslation();
  const dispatch = useDispatch<AppDispatch>();
  const navigation = useNavigation();
  const { format } = useMoneyFormat();
  const { formatFeeLine } = useFeeFormat('SELL');
  const { getCurrencyInfo } = useCurrencies();
  const entry = useRef<CryptoInputHandle>(null);
  const [ticker, setTicker] = useState(initialTicker);
  const [amounts, setAmounts] = useState({ money: '0', crypto: '0' });
  const [isPickerOpen, setPickerOpen] = useState(false);
  const terms = useSellTerms(ticker);
  const { money, limit, fees, loadState, rate } = terms;
  const balance = terms.balanceOf(ticker);

  const trackFirst = useEffectEvent(() => trackChoice(ticker));
  useEffect(() => trackFirst(), []);

  useEffect(() => {
    const choose = () => {
      trackChooser();
      setPickerOpen(true);
    };
    navigation.setOptions({
      title: `${t('sell')} ${ticker}`,
      headerTitle: () => <CurrencyHeader from={ticker} to={money} onPressFrom={choose} />,
    });
  }, [navigation, t, ticker, money]);

  if (!fees) return <LoadingOrError {...loadState} />;
  const { fee } = fees;
  const problems = findSellProblems({
    amount: amounts.money,
    crypto: amounts.crypto,
    moneyTicker: money,
    fee,
    balance,
    limit,
  });
  const usedUp = findUsedUpLimitKey(limit);
  const canUseAll = !usedUp && toDecimal(balance).gt(amounts.crypto);
  const feeAmount = calculateFee(amounts.money, fee, money).fee.toFixed();

  return (
    <Page>
      <AmountEntry
        entry={entry}
        defaultIsFiatMode={false}
        cryptoTicker={ticker}
        conversionRate={rate}
        onValueChange={(_numbers, { money: typed = '0', crypto = '0' }) =>
          setAmounts({ money: typed, crypto })
        }
      >
        {usedUp && (
          <Advertisement
            advertisementText={`${t(usedUp)}${settings.supportMail}`}
            onPress={() => openURL(`mailto:${settings.supportMail}`).catch(() => undefined)}
          />
        )}
        {canUseAll && (
          <NorvelaButton
            buttonType="TEXT_LINK"
            buttonSize="MEDIUM"
            text={`${t('use_all_my_funds')} (${format({ value: balance, currency: ticker })})`}
            onPress={() => {
              trackSell(SellEvents.Select_trade_all_balance);
              entry.current?.fillCrypto(balance);
            }}
          />
        )}
        {problems.map((problem) => (
          <TextView key={problem.textKey} fontSize="BodyM" textColor="error" nativeProps={{ role: 'alert' }}>
            {t(problem.textKey, {
              crypto: ticker,
              amount: 'bound' in problem ? format({ value: problem.bound, currency: money }) : undefined,
            })}
          </TextView>
        ))}
        {problems.length === 0 && getCurrencyInfo(ticker)?.has_fee && (
          <TextView fontSize="BodyM" textColor="neutralLight">
            {formatFeeLine({ percentage: fee, fee: feeAmount, currency: money })}
          </TextView>
        )}
        <CurrencyBadges currency={ticker} location="sell" />
      </AmountEntry>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('continue')}
        disabled={!toDecimal(amounts.money).gt(0) || problems.length > 0 || Boolean(usedUp)}
        onPress={() => {
          const params = { txn_type, source_currency: money, destination_currency: ticker };
          trackSell(SellEvents.Select_trade_continue, { ...params, total_fiat: amounts.money });
          navigationService.navigate('SellCryptoConfirm', { crypto: amounts.crypto, ticker });
        }}
      />
      <CurrencySheet
        isVisible={isPickerOpen}
        title={t('sell_crypto_choose_the_money')}
        currencies={offered}
        emptyText={t('wallet_withdraw_empty_cvu_selected')}
        selected={ticker}
        badges="sell"
        renderDetail={(coin) => <PriceDetail ticker={coin} label={t('sale_price')} side="sell_rate" />}
        onClose={() => {
          trackChooser();
          setPickerOpen(false);
        }}
        onSelect={(selected) => {
          trackChoice(selected);
          dispatch(setData({ ticker: selected, name: getCurrencyInfo(selected)?.name }));
          setTicker(selected);
          // Keeps the route's coin up to date, so that opening this screen for another coin starts with an
          // empty form.
          navigation.setParams({ currency: selected, crypto: undefined });
          entry.current?.fillCrypto(0);
          trackChooser();
          setPickerOpen(false);
        }}
      />
    </Page>
  );
}

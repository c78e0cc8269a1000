import { useNavigation } from '@react-navigation/native';
import { Decimal, toDecimal } from '@zelto/core-library';
import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import { postTransaction } from '@/api/actions/transactionsActions';
import { createApi } from '@/api/request/createApi';
import { logEvent } from '@/app/shared/analytics';
import { CurrencyTypes } from '@/app/shared/currencyKinds';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { useBalanceOf } from '@/money/balances/useBalanceOf';
import { useCreation } from '@/money/creation/useCreation';
import { useCurrencies } from '@/money/currencies/useCurrencies';
import { getConfigByPromise, SWAP_GATEWAY } from '@/money/quotes/swapModel';
import { useSwapPromise } from '@/money/quotes/useSwapPromise';
import { useTradeData } from '@/money/quotes/useTradeData';
import { readings } from '@/money/readings/readings';
import { useReadings } from '@/money/readings/useReadings';
import type { RootState } from '@/store/rootReducer';
import { currenciesSelector } from '@/store/selectors';
import {
  type CurrencySwapType,
  chooseCurrency,
  emptyAmounts,
  questionOf,
  type SwapEntry,
  startEntry,
  switchSides,
  typeAmount,
} from './swapEntry';
import { SwapTransactionEvents, trackSwap } from './swapEvents';
import { isExchanged, isExchangedFor } from './swapOffers';

const txn_type = 'SWAP';

/** State of the swap screen: the typed amount, its price, and the trade. */
export function useSwap() {
  const navigation = useNavigation();
  const params = useRouteParams('Swap');
  const [entry, setEntry] = useState(() => startEntry(params));
  const { isCreating, create } = useCreation();
  const data = useTradeData();

  const trackPreview = () =>
    trackSwap(SwapTransactionEvents.Select_trade_preview, {
      txn_type,
      source_currency: entry.currencies.FROM,
      destination_currency: entry.currencies.TO,
      amount_from: entry.amounts[entry.typed],
    });
  const { promiseData, onRequestPromise, cleanPromise, takePromise, useAltCurrency, ...price } =
    useSwapPromise({
      onRenew: trackPreview,
    });
  const quote = getConfigByPromise(promiseData);
  const [coin = ''] = promiseData?.alt_currency_pair?.split('_') ?? [];
  const holding = useBalanceOf()(coin);
  const inCoins =
    promiseData?.action === 'SWAP' || !toDecimal(quote.fee || 0).gt(0)
      ? undefined
      : promiseData?.amounts_using_alt;
  // Coins that are being swapped can't pay the fee as well.
  const left = toDecimal(holding || 0).minus(promiseData?.from_currency === coin ? quote.amountToSend : 0);
  /**
   * The other coin that can pay the fee; undefined without such a coin, without a fee, or while the coin's
   * balance isn't known.
   */
  const alternative =
    coin && inCoins?.fee_alt && inCoins.amount_to && holding
      ? { currency: coin, balance: holding, isEnough: left.gte(inCoins.fee_alt) }
      : undefined;
  const usesAlternative = useAltCurrency && alternative !== undefined;
  const { getCurrencyInfo } = useCurrencies();
  /** A money amount that comes with the price gets two decimals. The typed amount stays as it is. */
  const priced = (side: CurrencySwapType, amount: string) => {
    const isMoney = getCurrencyInfo(entry.currencies[side] ?? '')?.type === CurrencyTypes.FIAT;
    return isMoney && side !== entry.typed ? toDecimal(amount).toFixed(2, Decimal.ROUND_DOWN) : amount;
  };
  const amounts = promiseData
    ? { FROM: priced('FROM', quote.amountToSend), TO: priced('TO', quote.amountToReceive) }
    : entry.amounts;

  const open = useEffectEvent(() => {
    logEvent({ segmentView: { name: SwapTransactionEvents.View_trade, params: { txn_type } } });
    const question = questionOf(entry);
    if (params?.isPromiseSwap && question) onRequestPromise(question);
    // The customer can change the amount from now on, so the route no longer holds it.
    if (params?.amount) navigation.setParams({ amount: undefined, isPromiseSwap: undefined });
  });
  useEffect(() => open(), []);

  /** Applies a change to the amounts on the screen and discards the price. */
  const edit = (change: (shown: SwapEntry) => SwapEntry) => {
    const next = change({ ...entry, amounts });
    setEntry(next);
    cleanPromise();
    return next.currencies;
  };
  /** Also updates the route's currencies, so that opening this screen for another pair starts it anew. */
  const exchange = (change: (shown: SwapEntry) => SwapEntry) => {
    const { FROM, TO } = edit(change);
    navigation.setParams({ currencyFrom: FROM, currencyTo: TO });
  };
  const question = questionOf(entry);
  const closed = useClosed(entry.currencies);

  return {
    closed,
    currencies: entry.currencies,
    amounts,
    quote,
    promiseData,
    ...price,
    alternative,
    usesAlternative,
    isCreating,
    /** Loads balances, limits and fees again; undefined unless that has failed. */
    retry: data.state === 'failed' ? data.retry : undefined,
    canPreview: !closed && question !== undefined && (price.hasFailed || price.limitsCheckResult.ok),
    canConfirm: price.deadline !== undefined && !price.isLoadingPromise && price.limitsCheckResult.ok,

    type: (side: CurrencySwapType, amount: string) => {
      edit((shown) => typeAmount(shown, side, amount));
    },
    switchSides: () => exchange(switchSides),
    choose: (side: CurrencySwapType, ticker: string) =>
      exchange((shown) => chooseCurrency(shown, side, ticker)),
    preview: () => {
      if (!question) return;
      trackPreview();
      onRequestPromise(question);
    },
    confirm: () => {
      const promise = isCreating ? undefined : takePromise();
      if (!promise) return undefined;
      const alternative_fee = usesAlternative;
      // Discards only the price: if the swap fails, the typed amount stays for a new one.
      cleanPromise();
      trackSwap(SwapTransactionEvents.Select_trade_confirm_continue, {
        txn_type,
        source_currency: promise.from_currency,
        destination_currency: promise.to_currency,
        amount_from: amounts.FROM,
        amount_to: amounts.TO,
        promise_id: promise.uuid,
      });
      return create({
        send: async () =>
          postTransaction(await createApi('CONFIRM_SWAP_REQUEST'), {
            txn_type: promise.action,
            amount: getConfigByPromise(promise).amountToSend,
            promise: promise.uuid,
            gateway_data: {},
            gateway: SWAP_GATEWAY,
            alternative_fee,
            currency_pair: promise.currency_pair,
          }),
        onDone: ({ id }) => {
          setEntry(emptyAmounts);
          navigationService.navigate('SwapResult', { id });
        },
      });
    },
  };
}

/**
 * Whether all swaps or only this pair are closed for now. A link or an earlier swap can name a closed pair.
 */
function useClosed({ FROM, TO }: SwapEntry['currencies']): 'all' | 'pair' | undefined {
  const { state } = useReadings(readings.currencies, readings.pairs);
  const currencies = useSelector(currenciesSelector);
  const pairs = useSelector((root: RootState) => root.pairs.data);
  if (state !== 'known') return undefined;
  if (!currencies.some(isExchanged)) return 'all';
  const [from, to] = [FROM, TO].map((ticker) => currencies.find((currency) => currency.ticker === ticker));
  return from && to && !isExchangedFor(from, to, pairs) ? 'pair' : undefined;
}

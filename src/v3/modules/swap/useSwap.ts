import { useNavigation } from '@react-navigation/native';
import { Decimal, toDecimal } from '@zelto/core-library';
import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import { postTransaction } from '@/api/actions/transactionsActions';
import { createApi } from '@/api/request/createApi';
import { logEvent } from '@/app/shared/analytics';
import { CurrencyTypes } from '@/app/shared/currencyKinds';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { getPrecision } from '@/lib/core/amountMask';
import { useBalanceOf } from '@/money/balances/useBalanceOf';
import { useCreateTransaction } from '@/money/creation/useCreateTransaction';
import { useCurrencies } from '@/money/currencies/useCurrencies';
import { getQuoteView, SWAP_GATEWAY } from '@/money/quotes/swapModel';
import { useSwapQuote } from '@/money/quotes/useSwapQuote';
import { useTradeData } from '@/money/quotes/useTradeData';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import type { RootState } from '@/store/rootReducer';
import { currenciesSelector } from '@/store/selectors';
import {
  type CurrencySwapType,
  chooseCurrency,
  clearAmounts,
  getPriceRequest,
  type SwapEntry,
  startEntry,
  switchSides,
  typeAmount,
} from './swapEntry';
import { SwapTransactionEvents, trackSwap } from './swapEvents';
import { canBeExchanged, canBeExchangedFor } from './swapOffers';

const txn_type = 'SWAP';

/** State of the swap screen: the typed amount, its price, and the trade. */
export function useSwap() {
  const navigation = useNavigation();
  const params = useRouteParams('Swap');
  const [entry, setEntry] = useState(() => startEntry(params));
  const { isCreating, create } = useCreateTransaction();
  const data = useTradeData();

  const trackPreview = () =>
    trackSwap(SwapTransactionEvents.Select_trade_preview, {
      txn_type,
      source_currency: entry.currencies.FROM,
      destination_currency: entry.currencies.TO,
      amount_from: entry.amounts[entry.typed],
    });
  const { promiseData, onRequestPromise, cleanPromise, takePromise, useAltCurrency, ...price } = useSwapQuote(
    {
      onRenew: trackPreview,
    },
  );
  const quote = getQuoteView(promiseData);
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
  /** Formats a calculated amount of fiat money with all its decimals. A typed amount is returned unchanged. */
  const priced = (side: CurrencySwapType, amount: string) => {
    const currency = entry.currencies[side] ?? '';
    const isMoney = getCurrencyInfo(currency)?.type === CurrencyTypes.FIAT;
    return isMoney && side !== entry.typed
      ? toDecimal(amount).toFixed(getPrecision(currency), Decimal.ROUND_DOWN)
      : amount;
  };
  const amounts = promiseData
    ? { FROM: priced('FROM', quote.amountToSend), TO: priced('TO', quote.amountToReceive) }
    : entry.amounts;

  const initialize = useEffectEvent(() => {
    logEvent({ segmentView: { name: SwapTransactionEvents.View_trade, params: { txn_type } } });
    const priceRequest = getPriceRequest(entry);
    if (params?.isPromiseSwap && priceRequest) onRequestPromise(priceRequest);
    // The customer can change the amount from now on, so it is removed from the route parameters.
    if (params?.amount) navigation.setParams({ amount: undefined, isPromiseSwap: undefined });
  });
  useEffect(() => initialize(), []);

  /** Applies a change to the amounts on the screen and discards the price. */
  const edit = (change: (shown: SwapEntry) => SwapEntry) => {
    const next = change({ ...entry, amounts });
    setEntry(next);
    cleanPromise();
    return next.currencies;
  };
  /**
   * Also updates the currencies in the route parameters. The navigation compares these to tell whether this
   * screen is opened for another pair and must start anew.
   */
  const exchange = (change: (shown: SwapEntry) => SwapEntry) => {
    const { FROM, TO } = edit(change);
    navigation.setParams({ currencyFrom: FROM, currencyTo: TO });
  };
  const priceRequest = getPriceRequest(entry);
  const closed = useClosedSwaps(entry.currencies);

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
    /** Loads balances, limits and fees again; undefined unless loading them has failed. */
    retry: data.state === 'error' ? data.retry : undefined,
    canPreview: !closed && priceRequest !== undefined && (price.isError || price.limitsCheckResult.ok),
    canConfirm: price.deadline !== undefined && !price.isLoadingPromise && price.limitsCheckResult.ok,

    type: (side: CurrencySwapType, amount: string) => {
      edit((shown) => typeAmount(shown, side, amount));
    },
    switchSides: () => exchange(switchSides),
    choose: (side: CurrencySwapType, ticker: string) =>
      exchange((shown) => chooseCurrency(shown, side, ticker)),
    preview: () => {
      if (!priceRequest) return;
      trackPreview();
      onRequestPromise(priceRequest);
    },
    confirm: () => {
      const promise = isCreating ? undefined : takePromise();
      if (!promise) return undefined;
      const alternative_fee = usesAlternative;
      // Discards only the price. If the swap fails, the customer can request a new price for the typed
      // amount.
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
            amount: getQuoteView(promise).amountToSend,
            promise: promise.uuid,
            gateway_data: {},
            gateway: SWAP_GATEWAY,
            alternative_fee,
            currency_pair: promise.currency_pair,
          }),
        onDone: ({ id }) => {
          setEntry(clearAmounts);
          navigationService.navigate('SwapResult', { id });
        },
      });
    },
  };
}

/**
 * Whether all swaps or only those of this pair are closed for now; undefined if neither is. A link or an
 * earlier swap can lead to a closed pair.
 */
function useClosedSwaps({ FROM, TO }: SwapEntry['currencies']): 'all' | 'pair' | undefined {
  const { state } = useResources(resources.currencies, resources.pairs);
  const currencies = useSelector(currenciesSelector);
  const pairs = useSelector((root: RootState) => root.pairs.data);
  if (state !== 'success') return undefined;
  if (!currencies.some(canBeExchanged)) return 'all';
  const [from, to] = [FROM, TO].map((ticker) => currencies.find((currency) => currency.ticker === ticker));
  return from && to && !canBeExchangedFor(from, to, pairs) ? 'pair' : undefined;
}

import { useNavigation } from '@react-navigation/native';
import { Decimal, toDecimal } from '@zelto/core-library';
import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import { postTransaction } from '@/api/actions/transactionsActions';
import { toRequestNumber } from '@/api/figures';
import { createApi } from '@/api/request/createApi';
import { getLastOutcome } from '@/api/unknownOutcome';
import { logEvent } from '@/app/shared/analytics';
import { CurrencyTypes } from '@/app/shared/currencyKinds';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { getPrecision } from '@/lib/core/amountField';
import { useBalanceOf } from '@/money/balances/useBalanceOf';
import { useCreateTransaction } from '@/money/creation/useCreateTransaction';
import { useCurrencies } from '@/money/currencies/useCurrencies';
import { getQuoteView, SWAP_GATEWAY, type SwapQuote } from '@/money/quotes/swapModel';
import { useSwapQuote } from '@/money/quotes/useSwapQuote';
import { useTradeData } from '@/money/quotes/useTradeData';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { currenciesSelector } from '@/store/selectors';
import {
  type CurrencySwapType,
  changeAmount,
  changeCurrency,
  clearAmounts,
  clearCalculatedAmount,
  createSwapEntry,
  getPriceRequest,
  type SwapEntry,
  switchSides,
} from './swapEntry';
import { SwapTransactionEvents, trackSwap } from './swapEvents';
import { canBeExchanged } from './swapOffers';

const txn_type = 'SWAP';

/** State of the swap screen: the typed amount, its price, and the trade. */
export function useSwap() {
  const navigation = useNavigation();
  const params = useRouteParams('Swap');
  const [entry, setEntry] = useState(() => createSwapEntry(params));
  const { isCreating, create } = useCreateTransaction();
  const tradeData = useTradeData();

  const trackPreview = () =>
    trackSwap(SwapTransactionEvents.Select_trade_preview, {
      txn_type,
      source_currency: entry.currencies.FROM,
      destination_currency: entry.currencies.TO,
      amount_from: entry.amounts[entry.typed],
    });
  const { promiseData, onRequestPromise, cleanPromise, consumePromise, useAltCurrency, ...quoteState } =
    useSwapQuote({ onRenew: trackPreview });
  const getBalance = useBalanceOf();
  const { getCurrencyInfo } = useCurrencies();

  const priceRequest = getPriceRequest(entry);
  const quote = getQuoteView(promiseData);
  const alternativeFee = getAlternativeFee(promiseData, getBalance);
  const isAlternativeFeeSelected = useAltCurrency && alternativeFee !== undefined;

  /** Formats a calculated amount of fiat money with all its decimals. A typed amount stays unchanged. */
  const formatQuotedAmount = (side: CurrencySwapType, amount: string) => {
    const currency = entry.currencies[side] ?? '';
    const isFiat = getCurrencyInfo(currency)?.type === CurrencyTypes.FIAT;
    if (!isFiat || side === entry.typed) return amount;
    return toDecimal(amount).toFixed(getPrecision(currency, 2), Decimal.ROUND_DOWN);
  };
  const amounts = promiseData
    ? {
        FROM: formatQuotedAmount('FROM', quote.amountToSend),
        TO: formatQuotedAmount('TO', quote.amountToReceive),
      }
    : entry.amounts;

  const initialize = useEffectEvent(() => {
    logEvent({ segmentView: { name: SwapTransactionEvents.View_trade, params: { txn_type } } });
    if (params?.isPromiseSwap && priceRequest) onRequestPromise(priceRequest);
    // The customer can change the amount from now on, so it is removed from the route parameters.
    if (params?.amount) navigation.setParams({ amount: undefined, isPromiseSwap: undefined });
  });
  useEffect(() => initialize(), []);
  const isClosed = useIsSwapClosed();

  /** Applies a change to the amounts on the screen and discards the price. */
  const updateEntry = (update: (visibleEntry: SwapEntry) => SwapEntry): SwapEntry => {
    const updatedEntry = update({ ...entry, amounts });
    setEntry(updatedEntry);
    cleanPromise();
    return updatedEntry;
  };
  /**
   * Also updates the currencies in the route parameters. The navigation compares these to tell whether this
   * screen is opened for another pair and must start anew.
   */
  const updateCurrencies = (update: (visibleEntry: SwapEntry) => SwapEntry) => {
    const { currencies } = updateEntry(update);
    navigation.setParams({ currencyFrom: currencies.FROM, currencyTo: currencies.TO });
  };

  return {
    isClosed,
    currencies: entry.currencies,
    amounts,
    quote,
    promiseData,
    ...quoteState,
    alternativeFee,
    isAlternativeFeeSelected,
    isCreating,
    /** Loads balances, limits and fees again; undefined unless loading them has failed. */
    retry: tradeData.state === 'error' ? tradeData.retry : undefined,
    canPreview: priceRequest !== undefined && quoteState.limitsCheckResult.ok,
    canConfirm:
      quoteState.deadline !== undefined && !quoteState.isLoadingPromise && quoteState.limitsCheckResult.ok,

    type: (side: CurrencySwapType, amount: string) => {
      updateEntry((visibleEntry) => changeAmount(visibleEntry, side, amount));
    },
    /**
     * Clears the other amount, as typing does. The Tab key passes the empty field on its way to the button, so
     * that field changes nothing yet, unless a price is about to fill it.
     */
    focus: (side: CurrencySwapType) => {
      const isPriceExpected = quoteState.isLoadingPromise || quoteState.isError;
      if (amounts[side] === '' && !isPriceExpected) return;
      updateEntry((visibleEntry) => changeAmount(visibleEntry, side, visibleEntry.amounts[side]));
    },
    switchSides: () => updateCurrencies(switchSides),
    changeCurrency: (side: CurrencySwapType, ticker: string) =>
      updateCurrencies((visibleEntry) => changeCurrency(visibleEntry, side, ticker)),
    preview: () => {
      if (!priceRequest) return;
      trackPreview();
      onRequestPromise(priceRequest);
    },
    confirm: () => {
      const promise = isCreating ? undefined : consumePromise();
      if (!promise) return undefined;
      cleanPromise();
      // After a switch, the entry also holds the other amount. If the response is lost, it must not stay.
      setEntry(clearCalculatedAmount(entry));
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
            amount: toRequestNumber(getQuoteView(promise).amountToSend),
            promise: promise.uuid,
            gateway_data: {},
            gateway: SWAP_GATEWAY,
            alternative_fee: isAlternativeFeeSelected,
            currency_pair: promise.currency_pair,
          }),
        onDone: ({ id }) => {
          setEntry(clearAmounts);
          navigationService.navigate('SwapResult', { id });
        },
        onRefused: () => setEntry(clearAmounts),
        // No other swap can be sent until the outcome is known. The typed amount then stays only if this swap
        // certainly wasn't made. Otherwise the next presses could repeat it.
        onOutcomeUnknown: async () => {
          const outcome = await getLastOutcome();
          if (outcome !== 'done' && outcome !== 'unclear') return;
          cleanPromise();
          // Compared by its value, because a focused field replaces the entry without changing the amount.
          const getAmount = ({ amounts: typedAmounts }: SwapEntry) => Number(typedAmounts[entry.typed]);
          setEntry((latestEntry) =>
            getAmount(latestEntry) === getAmount(entry) ? clearAmounts(latestEntry) : latestEntry,
          );
        },
      });
    },
  };
}

/**
 * Returns the other coin that can pay the fee of a trade. Returns undefined without such a coin, without a
 * fee, or while the coin's balance isn't known.
 */
function getAlternativeFee(promise: SwapQuote | undefined, getBalance: (ticker: string) => string) {
  if (!promise || promise.action === 'SWAP') return undefined;
  const { fee, amountToSend } = getQuoteView(promise);
  const { fee_alt, amount_to } = promise.amounts_using_alt ?? {};
  const [currency = ''] = promise.alt_currency_pair?.split('_') ?? [];
  const balance = getBalance(currency);
  const hasFee = toDecimal(fee || 0).gt(0);
  if (!currency || !balance || !hasFee || !fee_alt || !amount_to) return undefined;
  // Coins that are being swapped can't pay the fee as well.
  const reservedAmount = promise.from_currency === currency ? amountToSend : 0;
  return { currency, balance, isEnough: toDecimal(balance).minus(reservedAmount).gte(fee_alt) };
}

/** Whether no currency can be exchanged at the moment. */
function useIsSwapClosed(): boolean {
  const { state } = useResources(resources.currencies);
  const currencies = useSelector(currenciesSelector);
  return state === 'success' && !currencies.some(canBeExchanged);
}

import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
import { paymentChange } from '@/api/actions/transactionsActions';
import { change } from '@/api/change';
import { endpoints } from '@/api/endpoints';
import { storePaymentDetails } from '@/api/pendingPayments';
import { navigationService, routeKeyBelowLock } from '@/app/shared/navigation';
import { refetchQuery } from '@/app/shared/queryClient';
import { showPaymentToast } from '@/app/shared/toast';
import { type AmountFieldValue, getPrecision, maskAmount } from '@/lib/core/amountMask';
import { useNumberFormat } from '@/lib/core/useNumberFormat';
import { failureTextOf } from '@/money/market/failures';
import { marketMask } from '@/money/market/formats';
import { serviceRequest } from '@/money/market/serviceRequest';
import { tradeAccountResource } from '@/money/market/tradeAccount';
import {
  setTradeCurrency,
  setTradeDestiny,
  setTradeOrigin,
  setZeltoTradeBalances,
} from '@/money/market/tradeActions';
import { worthOf } from '@/money/prices/pricesModel';
import { discardAndReload, reloadChanged } from '@/money/resources/refresh';
import { combineStates } from '@/money/resources/resourceState';
import { resources } from '@/money/resources/resources';
import { useAutoRefresh, useResources } from '@/money/resources/useResources';
import { throwIfRefused } from '@/money/transactions/resultModel';
import { WALLETS } from '@/store/constants/tradeOrders';
import type { RootState } from '@/store/rootReducer';
import { currenciesSelector } from '@/store/selectors';
import type { AppDispatch } from '@/store/store';
import { trackTrade } from '../tradeAccountEvents';
import { accountNames } from './accounts';
import { SEGMENT_EVENTS_TRADE_HEADER_TRANSFER as EVENTS } from './transferEvents';
import {
  canTransfer,
  EMPTY_AMOUNT,
  findTransferProblem,
  remainingTransfers,
  typeAmount,
} from './transferModel';
import { useTransferableBalances } from './useTransferableBalances';
import { TRANSFER_LIMITS, useTransferLimits } from './useTransferLimits';

/** Clears the currency of the last transfer when the screen opens. */
function useClearCurrency() {
  const dispatch = useDispatch();
  const clearCurrency = useEffectEvent(() => dispatch(setTradeCurrency('')));
  useEffect(() => {
    clearCurrency();
  }, []);
}

/**
 * Stores the typed amount for `way`, which consists of the currency and the source account. If `way` changes,
 * the amount is empty again. The order form can change the source account while this screen is still open in
 * the stack.
 */
function useTyped(way: string) {
  const [entry, setEntry] = useState({ way, typed: EMPTY_AMOUNT });
  const setTyped = (typed: AmountFieldValue) => setEntry({ way, typed });
  return [entry.way === way ? entry.typed : EMPTY_AMOUNT, setTyped] as const;
}

/** State and actions of the screen for transfers between the wallet and the trading account. */
export function useTransfer() {
  const { t } = useTranslation();
  const dispatch = useDispatch<AppDispatch>();
  const { currency, origin, destiny } = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.transfer);
  useClearCurrency();
  useAutoRefresh();
  const { balances, localCurrency, priceOf, state, load } = useTransferableBalances();
  const balance = balances.find((candidate) => candidate.currency === currency);
  const isFiat = useSelector(
    (state: RootState) =>
      currenciesSelector(state)?.some(({ ticker, type }) => ticker === currency && type === 'FIAT') ?? false,
  );
  const { limits, minimum } = useTransferLimits(balance?.currency);
  const [typed, setTyped] = useTyped(`${currency} ${origin}`);
  const mask = marketMask(useNumberFormat(), getPrecision(currency));
  const prices = useResources(resources.rates, resources.limits);
  const [isPending, setPending] = useState(false);

  const input = { typed, balance, isFiat, minimum };
  const send = async () => {
    if (!balance || !canTransfer(input)) return;
    const screen = routeKeyBelowLock();
    setPending(true);
    const body = { amount: typed.amount, currency: balance.currency, origin, destiny };
    const shownAs = destiny === WALLETS.VEX_MARQ.key ? 'SEND' : 'RECEIVE';
    const outcome = await change({ ...paymentChange, callerShowsOutcome: true }, async () => {
      await storePaymentDetails(shownAs, 'zelto-trade', body.amount);
      return throwIfRefused(
        await serviceRequest<{ status?: string }>('POST', endpoints.internalMovement, body),
      );
    });
    setPending(false);
    if (outcome.status === 'skipped') return;
    // The balances from before the transfer are outdated.
    if (outcome.status !== 'refused') dispatch(setZeltoTradeBalances([]));
    load();
    const reload = outcome.status === 'unknown' ? discardAndReload : reloadChanged;
    reload(tradeAccountResource);
    refetchQuery([TRANSFER_LIMITS]);
    if (outcome.status === 'done') {
      setTyped(EMPTY_AMOUNT);
      trackTrade(EVENTS.CONTINUE);
    }
    const reason = outcome.status === 'refused' ? failureTextOf(outcome.failure) : undefined;
    if (routeKeyBelowLock() === screen) {
      navigationService.navigate('ZeltoTradeTransferFeedback', { outcome: outcome.status, reason });
    } else {
      // If the customer has gone on to another screen, a toast tells the result there.
      const title =
        outcome.status === 'done' ? 'zeltotrade_transfer_feedback_success_title' : 'unknown_outcome_title';
      showPaymentToast(reason ?? t(title));
    }
  };

  return {
    origin,
    destiny,
    balance,
    balances,
    localCurrency,
    isFiat,
    limits,
    minimum,
    /** Loading state of the balances. If there are any, the screen doesn't wait for prices and limits. */
    state: balances.length > 0 ? ('success' as const) : combineStates([state, prices.state]),
    retry: () => Promise.all([load(), prices.retry()]),
    isPending,
    typed,
    /**
     * Value of the typed amount in the account's own currency. Undefined without a price, or if the amount is
     * in that currency.
     */
    worth:
      balance && balance.currency !== localCurrency
        ? worthOf(typed.amount || '0', priceOf(balance.currency))
        : undefined,
    problem: findTransferProblem(input),
    canTransfer: canTransfer(input) && !isPending,
    remaining: remainingTransfers(limits),
    send,
    onChangeInputValue: (text: string) => {
      trackTrade(EVENTS.SELECT_ZELTOTRADE_TRANSFER_CURRENCY_AMOUNT);
      const next = typeAmount(text, typed, mask);
      if (next) setTyped(next);
    },
    onPressUseAllAmount: () => {
      trackTrade(EVENTS.SELECT_ZELTOTRADE_TRANSFER_USE_ALL_BALANCE);
      if (balance) setTyped(maskAmount(balance.amount, mask));
    },
    onPressChangeCurrency: () => {
      trackTrade(EVENTS.CHOOSE_CURRENCY);
      setTyped(EMPTY_AMOUNT);
      navigationService.navigate('ZeltoTradeTransferChangeCurrency');
    },
    onPressSwitch: () => {
      dispatch(setTradeOrigin(destiny));
      dispatch(setTradeDestiny(origin));
      setTyped(EMPTY_AMOUNT);
      trackTrade(EVENTS.SELECT_ZELTOTRADE_TRANSFER_SWITCH, {
        source: accountNames[destiny],
        destination: accountNames[origin],
      });
    },
  };
}

export type Transfer = ReturnType<typeof useTransfer>;
